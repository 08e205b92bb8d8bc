using Zarn.Online.Requests;

namespace Zarn.Online.Sdk;

/// <summary>
/// One operation of the services platform with its arguments. It does nothing by itself:
/// hand it to the online facade, which sends it when there is room and brings back how it went.
/// </summary>
public sealed class ServicesRequest<T> where T : notnull
{
    internal ServicesRequest(string path, string body, bool isWrite, RequestType type, Func<string, T?> read)
    {
        Path = path;
        Body = body;
        IsWrite = isWrite;
        Type = type;
        Read = read;
    }

    internal string Path { get; }

    /// <summary>Fixed when the request is made, so that a repetition says the same.</summary>
    internal string Body { get; }

    /// <summary>Whether it changes something, so that it must not happen twice.</summary>
    internal bool IsWrite { get; }

    internal RequestType Type { get; }

    internal Func<string, T?> Read { get; }

    /// <summary>Whether it can be sent without a session.</summary>
    internal bool IsAnonymous { get; init; }

    /// <summary>What the services client itself does with the answer before anybody else sees it.</summary>
    internal Action<T>? Answered { get; private set; }

    internal ServicesRequest<T> Then(Action<T> answered)
    {
        Answered = answered;
        return this;
    }
}
