// SPDX-License-Identifier: MIT
pragma solidity ^0.8.30;

/// Mock of the universal resolver of ENS, Ethereum's name service. It only resolves names to addresses.
contract NameResolver {
    mapping(bytes32 => address) private addresses;

    error ResolverNotFound(bytes name);

    /// `query` is the call addr(node) that the name's own resolver would get.
    function resolveWithGateways(bytes calldata name, bytes calldata query, string[] calldata)
        external
        view
        returns (bytes memory result, address resolver)
    {
        address found = addresses[bytes32(query[4:36])];
        if (found == address(0)) revert ResolverNotFound(name);
        return (abi.encode(found), address(this));
    }
}
