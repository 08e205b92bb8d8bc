namespace Zarn.DevTools.Toolbox.Checks;

/// <summary>Thrown when an assertion fails.</summary>
/// <param name="message">The assertion and its values.</param>
/// <param name="userMessage">The caller's own message.</param>
public sealed class AssertionException(string message, string? userMessage) : Exception(message)
{
    public override string Message => userMessage is null ? base.Message : $"{base.Message}\n{userMessage}";
}
