// SPDX-License-Identifier: MIT
pragma solidity ^0.8.30;

/// Shares out the rewards of a chain among its pools, as far as a vault's return is reckoned from it.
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
