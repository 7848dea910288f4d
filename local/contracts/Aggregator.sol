// SPDX-License-Identifier: MIT
pragma solidity ^0.8.30;

/// Multicall, first version: many reads in one call. If one fails, all fail.
contract Aggregator {
    struct Call {
        address target;
        bytes callData;
    }

    function aggregate(Call[] calldata calls) public payable returns (uint256 blockNumber, bytes[] memory returnData) {
        blockNumber = block.number;
        returnData = new bytes[](calls.length);
        for (uint256 i = 0; i < calls.length; i++) {
            bool success;
            (success, returnData[i]) = calls[i].target.call(calls[i].callData);
            require(success, "Multicall aggregate: call failed");
        }
    }

    function getEthBalance(address account) public view returns (uint256) {
        return account.balance;
    }

    function getCurrentBlockTimestamp() public view returns (uint256) {
        return block.timestamp;
    }
}
