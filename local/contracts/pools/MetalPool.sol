// SPDX-License-Identifier: MIT
pragma solidity ^0.8.30;

import "../Till.sol";

interface Holding {
    function balanceOf(address owner) external view returns (uint256);
    function decimals() external view returns (uint8);
}

/// Sells and buys a metal's token for dollars, out of its own reserves.
contract MetalPool is Till {
    // These are written into the storage when the chain starts.
    address public metal;
    address public dollar;
    /// Dollars for one unit of the metal, with 8 decimals, from which the rates drift.
    uint256 public price;
    /// Percent of what is paid in, with 8 decimals.
    uint256 public tradeFee;

    /// Half a percent above the market.
    function buyRate() public view returns (uint256) {
        return (marketRate() * 1005) / 1000;
    }

    /// Half a percent below the market.
    function sellRate() public view returns (uint256) {
        return (marketRate() * 995) / 1000;
    }

    /// Moves up and down by a quarter of a percent within three hours.
    function marketRate() private view returns (uint256) {
        uint256 time = block.timestamp % 3 hours;
        uint256 rise = time < 90 minutes ? time : 3 hours - time;
        return price + (price * rise) / 90 minutes / 200 - price / 400;
    }

    /// `slippage` is in hundredths of a percent.
    function swap(uint256 amountIn, uint256 expectedOut, uint256 slippage, address from, address to) external {
        require((from == dollar && to == metal) || (from == metal && to == dollar), "unknown token");
        uint256 net = amountIn - (amountIn * tradeFee) / 1e10;
        uint256 metalUnit = 10 ** Holding(metal).decimals();
        uint256 dollarUnit = 10 ** Holding(dollar).decimals();
        uint256 out = from == dollar
            ? (net * metalUnit * 1e8) / (buyRate() * dollarUnit)
            : (net * sellRate() * dollarUnit) / (metalUnit * 1e8);
        require(out * 10_000 >= expectedOut * (10_000 - slippage), "slippage high");
        require(out <= Holding(to).balanceOf(address(this)), "not enough liquidity");
        take(from, amountIn, address(this));
        pay(to, out, msg.sender);
    }
}
