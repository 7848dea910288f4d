// SPDX-License-Identifier: MIT
pragma solidity ^0.8.30;

/// Changes coins out of its own reserves, in one transaction. The price comes with the call, as the local backend alone
/// writes these. The zero address stands for the chain's own coin.
contract Exchange {
    function swap(address from, uint256 amount, address to, uint256 price, uint256 least) external payable {
        require(price >= least, "Too little received");
        if (from == address(0)) require(msg.value == amount, "Wrong amount");
        else take(from, amount, address(this));
        if (to == address(0)) {
            (bool paid, ) = msg.sender.call{value: price}("");
            require(paid, "Not paid");
        } else {
            call(to, abi.encodeWithSignature("transfer(address,uint256)", msg.sender, price));
        }
    }

    /// Brings tokens to where an order waits for them that is paid out on another chain.
    function deposit(address token, uint256 amount, address order) external {
        take(token, amount, order);
    }

    function take(address token, uint256 amount, address to) private {
        call(token, abi.encodeWithSignature("transferFrom(address,address,uint256)", msg.sender, to, amount));
    }

    /// Some tokens return nothing.
    function call(address token, bytes memory data) private {
        (bool done, bytes memory result) = token.call(data);
        require(done && (result.length == 0 || abi.decode(result, (bool))), "Token refused");
    }
}
