using System.Text.Json;
using Zarn.Core.Json;
using Zarn.Online.Http;
using Zarn.Online.Requests;

namespace Zarn.Online.Sdk;

/// <summary>Makes the requests for one area of the services platform.</summary>
public abstract class PlatformClient
{
    private readonly string _name;
    private readonly RequestType _type;

    private protected PlatformClient(string name, RequestType type, ServicesClient services)
    {
        _name = name;
        _type = type;
        Services = services;
    }

    private protected ServicesClient Services { get; }

    /// <summary>A request that changes nothing.</summary>
    private protected ServicesRequest<T> Read<T>(string operation, object arguments) where T : notnull =>
        new(Named(operation, ZarnHttpRequest.Ask(Url(operation), arguments)), JsonHelper.ParseJson<T>);

    /// <summary>A request that changes nothing, and whose answer is a single member of the returned object.</summary>
    private protected ServicesRequest<T> ReadMember<T>(string member, string operation, object arguments) where T : notnull =>
        new(Named(operation, ZarnHttpRequest.Ask(Url(operation), arguments)), json => Member<T>(json, member));

    /// <summary>A request that changes something.</summary>
    private protected ServicesRequest<T> Write<T>(string operation, object arguments) where T : notnull =>
        new(Named(operation, ZarnHttpRequest.Post(Url(operation), arguments)), JsonHelper.ParseJson<T>);

    /// <summary>A request that changes something, and whose answer is a single member of the returned object.</summary>
    private protected ServicesRequest<T> WriteMember<T>(string member, string operation, object arguments) where T : notnull =>
        new(Named(operation, ZarnHttpRequest.Post(Url(operation), arguments)), json => Member<T>(json, member));

    private static T? Member<T>(string json, string name)
    {
        using JsonDocument answer = JsonDocument.Parse(json);
        foreach (JsonProperty member in answer.RootElement.EnumerateObject())
        {
            if (member.Name.Equals(name, StringComparison.OrdinalIgnoreCase))
                return member.Value.Deserialize<T>(JsonHelper.Options);
        }
        return default;
    }

    private ZarnHttpRequest Named(string operation, ZarnHttpRequest request) => request with { Speaker = Services, Type = _type, Word = operation };

    private string Url(string operation) => $"{Services.Address}/{_name}/{operation}";
}

/// <summary>The answer of requests that return nothing.</summary>
public sealed record EmptyResult;

/// <summary>A part of a long list, counted in entries.</summary>
public readonly record struct ResultRange(uint Offset, uint Limit)
{
    /// <summary>The part that the league returns by default.</summary>
    public static readonly ResultRange Default = new(0, 50);
}
