// SPDX-License-Identifier: MIT
pragma solidity ^0.8.30;

import "../Till.sol";

/// Collects the subscription payments. The portfolio server calculates how long they are valid.
contract Subscriptions is Till {
    function subscribe(address token, uint256 amount) external {
        require(amount > 0, "nothing to pay");
        take(token, amount, address(this));
    }
}
