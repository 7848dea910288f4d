// SPDX-License-Identifier: MIT
pragma solidity ^0.8.30;

import "./TokenLedger.sol";

/// A standard ERC-20 token.
contract Erc20 is TokenLedger {
    function transfer(address to, uint256 value) external returns (bool) {
        pay(msg.sender, to, value);
        return true;
    }

    function transferFrom(address from, address to, uint256 value) external returns (bool) {
        require(allowance[from][msg.sender] >= value, "ERC20: insufficient allowance");
        useAllowance(from, value);
        pay(from, to, value);
        return true;
    }

    function approve(address spender, uint256 value) external returns (bool) {
        allow(spender, value);
        return true;
    }

    function pay(address from, address to, uint256 value) private {
        require(to != address(0), "ERC20: transfer to the zero address");
        require(balanceOf[from] >= value, "ERC20: transfer amount exceeds balance");
        move(from, to, value);
    }
}
