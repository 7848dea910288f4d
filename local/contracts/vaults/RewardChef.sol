// SPDX-License-Identifier: MIT
pragma solidity ^0.8.30;

/// Distributes a chain's rewards among its pools. It only has the figures for the vaults' returns.
contract RewardChef {
    struct PoolInfo {
        address lpToken;
        uint256 allocPoint;
        uint256 lastRewardBlock;
        uint256 accStargatePerShare;
    }

    uint256 public stargatePerBlock;
    uint256 public totalAllocPoint;
    mapping(uint256 => PoolInfo) public poolInfo;
}
