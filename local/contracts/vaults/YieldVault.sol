// SPDX-License-Identifier: MIT
pragma solidity ^0.8.30;

import "../Erc20.sol";
import "../Till.sol";

/// Holds people's dollars. The contract is also the token of their shares, which gain value over time. Shares come from the
/// vault's own supply.
contract YieldVault is Erc20, Till {
    // These are written into the storage when the chain starts.
    address public asset;
    address public zapper;
    /// Price of a whole share, in units of the asset.
    uint256 public startPrice;
    uint256 public startTime;
    /// Yearly gain, in hundredths of a percent.
    uint256 public gain;
    /// Seconds that the vault is ahead of the chain's time. The switchboard raises it to let time pass.
    uint256 public ahead;

    function pricePerShare() public view returns (uint256) {
        return startPrice + (startPrice * gain * (block.timestamp + ahead - startTime)) / 365 days / 10_000;
    }

    /// Pays out shares for dollars that the vault has received.
    function issue(address to, uint256 amount) external onlyZapper returns (uint256 shares) {
        shares = (amount * 10 ** decimals) / pricePerShare();
        move(address(this), to, shares);
    }

    /// Pays out dollars for shares that the vault has received.
    function redeem(address to, uint256 shares) external onlyZapper returns (uint256 amount) {
        amount = (shares * pricePerShare()) / 10 ** decimals;
        pay(asset, amount, to);
    }

    modifier onlyZapper() {
        require(msg.sender == zapper, "Only the zapper");
        _;
    }
}
