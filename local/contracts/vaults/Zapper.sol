// SPDX-License-Identifier: MIT
pragma solidity ^0.8.30;

import "../Till.sol";

interface Vault {
    function asset() external view returns (address);
    function issue(address to, uint256 amount) external returns (uint256);
    function redeem(address to, uint256 shares) external returns (uint256);
}

/// Exchanges people's dollars for vault shares and back. It needs an allowance for what it takes.
contract Zapper is Till {
    function zapIn(address token, address vault, uint256 amount) external returns (uint256) {
        require(token == Vault(vault).asset(), "Unsupported token");
        take(token, amount, vault);
        // The vault's fee: a hundredth of a percent.
        return Vault(vault).issue(msg.sender, amount - amount / 10_000);
    }

    function zapOut(address token, address vault, uint256 shares) external returns (uint256) {
        require(token == Vault(vault).asset(), "Unsupported token");
        take(vault, shares, vault);
        return Vault(vault).redeem(msg.sender, shares);
    }
}
