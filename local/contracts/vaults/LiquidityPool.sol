// SPDX-License-Identifier: MIT
pragma solidity ^0.8.30;

/// Where a vault's dollars work, as far as its return is reckoned from it. All figures have 6 decimals.
contract LiquidityPool {
    uint256 public totalLiquidity;
    mapping(address => uint256) public balanceOf;
}
