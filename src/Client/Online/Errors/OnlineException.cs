namespace Zarn.Online.Errors;

/// <summary>The start can't go on without something that the league didn't give. Everywhere else failures are values.</summary>
public sealed class OnlineException(Code code, string message) : Exception($"{message} ({code.InFull})")
{
    /// <summary>By which we can find out why.</summary>
    public Code Code { get; } = code;
}
