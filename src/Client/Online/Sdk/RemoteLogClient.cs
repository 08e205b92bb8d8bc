/*
 * Turns a log line into a request to the league.
 */
using Zarn.Online.Requests;

namespace Zarn.Online.Sdk;

/// <summary>Sends log messages to the league.</summary>
public sealed class RemoteLogClient : PlatformClient
{
    internal RemoteLogClient(ServicesClient services) : base("remoteLog", RequestType.Generic, services)
    {
    }

    /// <summary>
    /// Level and category stand at the top of the body, while the text goes into Record, beside a
    /// Fields dictionary that holds the sandbox name.
    /// </summary>
    internal ServicesRequest<EmptyResult> SendRemoteLog(Line line) => Read<EmptyResult>("sendRemoteLog", new
    {
        line.Level,
        line.Category,
        Record = new { Fields = new Dictionary<string, string> { ["sandboxName"] = line.SandboxName }, line.Body },
    });

    internal sealed record Line(int Level, string Category, string SandboxName, string Body);
}
