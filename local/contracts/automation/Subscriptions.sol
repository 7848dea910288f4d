// SPDX-License-Identifier: MIT
pragma solidity ^0.8.30;

import "../Till.sol";

/// Collects what people pay for the automation. What it is worth to them, the portfolio server knows.
contract Subscriptions is Till {
    function subscribe(address token, uint256 amount) external {
        require(amount > 0, "nothing to pay");
        take(token, amount, address(this));
    }
}
