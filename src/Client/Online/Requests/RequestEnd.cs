namespace Zarn.Online.Requests;

/// <summary>How a request ended.</summary>
internal enum RequestEnd
{
    /// <summary>The league has answered, with any status.</summary>
    Answered,
    ShuttingDown,
    NoInternet,
    LostInternet,
    Cancelled,
    TimedOut,
    NobodyAnswered,
    Failed,
}
