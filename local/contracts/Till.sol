// SPDX-License-Identifier: MIT
pragma solidity ^0.8.30;

/// Base of contracts that receive and send tokens.
abstract contract Till {
    function take(address token, uint256 amount, address to) internal {
        call(token, abi.encodeWithSignature("transferFrom(address,address,uint256)", msg.sender, to, amount));
    }

    function pay(address token, uint256 amount, address to) internal {
        call(token, abi.encodeWithSignature("transfer(address,uint256)", to, amount));
    }

    /// Some tokens return nothing.
    function call(address token, bytes memory data) private {
        (bool done, bytes memory result) = token.call(data);
        require(done && (result.length == 0 || abi.decode(result, (bool))), "Token refused");
    }
}
