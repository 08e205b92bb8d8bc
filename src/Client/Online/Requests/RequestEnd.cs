namespace Zarn.Online.Requests;

/// <summary>How a request came to its end.</summary>
internal enum RequestEnd
{
    /// <summary>The league has answered, with whatever status.</summary>
    Answered,
    ShuttingDown,
    NoInternet,
    LostInternet,
    Cancelled,
    TimedOut,
    NobodyAnswered,
    Failed,
}
