using System.Text.Json;
using Zarn.Online.Http;
using Zarn.Online.Json;
using Zarn.Online.Requests;

namespace Zarn.Online.Sdk;

/// <summary>The operations of one area of the services platform.</summary>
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

    /// <summary>An operation that only asks.</summary>
    private protected ServicesRequest<T> Read<T>(string operation, object arguments) where T : notnull =>
        new(Named(operation, ZarnHttpRequest.Ask(Url(operation), arguments)), JsonHelper.ParseJson<T>);

    /// <summary>An operation that only asks, and whose answer is one member of the object that comes back.</summary>
    private protected ServicesRequest<T> ReadMember<T>(string member, string operation, object arguments) where T : notnull =>
        new(Named(operation, ZarnHttpRequest.Ask(Url(operation), arguments)), json => Member<T>(json, member));

    /// <summary>An operation that changes something.</summary>
    private protected ServicesRequest<T> Write<T>(string operation, object arguments) where T : notnull =>
        new(Named(operation, ZarnHttpRequest.Post(Url(operation), arguments)), JsonHelper.ParseJson<T>);

    /// <summary>An operation that changes something, and whose answer is one member of the object that comes back.</summary>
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

/// <summary>The answer of an operation that has nothing to say but that it is done.</summary>
public sealed record EmptyResult;

/// <summary>Which part of a long list is wanted, counted in entries.</summary>
public readonly record struct ResultRange(uint Offset, uint Limit)
{
    /// <summary>What the league gives when nobody says how much.</summary>
    public static readonly ResultRange Default = new(0, 50);
}
