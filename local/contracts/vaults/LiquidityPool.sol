// SPDX-License-Identifier: MIT
pragma solidity ^0.8.30;

/// Pool in which a vault invests its dollars. It only has the figures for the vault's return, with 6 decimals.
contract LiquidityPool {
    uint256 public totalLiquidity;
    mapping(address => uint256) public balanceOf;
}
