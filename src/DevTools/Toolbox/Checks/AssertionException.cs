namespace Zarn.DevTools.Toolbox.Checks;

/// <summary>A check has failed.</summary>
/// <param name="message">Which one, and on what.</param>
/// <param name="userMessage">What that means.</param>
public sealed class AssertionException(string message, string? userMessage) : Exception(message)
{
    public override string Message => userMessage is null ? base.Message : $"{base.Message}\n{userMessage}";
}
