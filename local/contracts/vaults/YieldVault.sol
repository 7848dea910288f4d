// SPDX-License-Identifier: MIT
pragma solidity ^0.8.30;

import "../Erc20.sol";
import "../Till.sol";

/// Keeps dollars for people, and is the token of their shares, which gain worth over time. Shares come out of the vault's
/// own stock.
contract YieldVault is Erc20, Till {
    // These are written into the storage when the chain starts.
    address public asset;
    address public zapper;
    /// Of the asset, for one whole share.
    uint256 public startPrice;
    uint256 public startTime;
    /// In a year, in hundredths of a percent.
    uint256 public gain;
    /// Seconds by which the vault runs before the chain's own time: the switchboard lets them pass.
    uint256 public ahead;

    function pricePerShare() public view returns (uint256) {
        return startPrice + (startPrice * gain * (block.timestamp + ahead - startTime)) / 365 days / 10_000;
    }

    /// For dollars that have come in.
    function issue(address to, uint256 amount) external onlyZapper returns (uint256 shares) {
        shares = (amount * 10 ** decimals) / pricePerShare();
        move(address(this), to, shares);
    }

    /// For shares that have come in.
    function redeem(address to, uint256 shares) external onlyZapper returns (uint256 amount) {
        amount = (shares * pricePerShare()) / 10 ** decimals;
        pay(asset, amount, to);
    }

    modifier onlyZapper() {
        require(msg.sender == zapper, "Only the zapper");
        _;
    }
}
