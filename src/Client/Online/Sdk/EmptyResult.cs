namespace Zarn.Online.Sdk;

/// <summary>The answer of an operation that has nothing to say but that it is done.</summary>
public sealed record EmptyResult;
