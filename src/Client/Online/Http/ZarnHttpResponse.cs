using System.Diagnostics.CodeAnalysis;
using System.Text.Json;
using System.Text.Json.Serialization;
using Zarn.Core;
using Zarn.Core.Json;

namespace Zarn.Online.Http;

/// <summary>What the league answered.</summary>
public sealed record ZarnHttpResponse
{
    private const int FirstSuccess = 200;
    private const int FirstBeyondSuccess = 300;

    public int StatusCode { get; init; }

    /// <summary>The body.</summary>
    public string Json { get; init; } = "";

    [JsonIgnore]
    public bool IsSuccess => StatusCode is >= FirstSuccess and < FirstBeyondSuccess;

    /// <summary>Reads the body; an unreadable or empty one is absent and told in the log. Long answers are better read by the facade, beside the frames.</summary>
    public T? GetResponseAs<T>()
    {
        if (TryRead(out T? value, out string? problem))
            return value;
        Logger.ErrorLocal(LogCategory.Online, "{0}", problem);
        return default;
    }

    /// <summary>The refusal's own words, empty when it has none.</summary>
    public ErrorBody GetError() => string.IsNullOrWhiteSpace(Json) ? new ErrorBody() : GetResponseAs<ErrorBody>() ?? new ErrorBody();

    /// <summary>Reads the body or says what is wrong with it. The text itself stays out of that: it may hold a ticket.</summary>
    internal bool TryRead<T>([NotNullWhen(true)] out T? value, [NotNullWhen(false)] out string? problem)
    {
        value = default;
        problem = $"An empty answer instead of {typeof(T).Name}";
        if (string.IsNullOrWhiteSpace(Json))
            return false;
        try
        {
            value = JsonHelper.ParseJson<T>(Json);
            // The default of a number is no absence, so only a parse that has ended well counts.
            if (value is not null)
                problem = null;
        }
        catch (JsonException failure)
        {
            problem = $"An answer of {Json.Length} characters can't be read as {typeof(T).Name}: {failure.Message}";
        }
        return problem is null;
    }

    public override string ToString() => $"{StatusCode} with {Json.Length} characters";
}
