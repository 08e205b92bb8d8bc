using System.Net.Http.Headers;
using System.Text;
using System.Text.Json;
using System.Text.Json.Nodes;
using Zarn.League.World;

namespace Zarn.League.Tests;

/// <summary>A player's client, which sends plain JSON.</summary>
internal sealed class Player(HttpClient http, Func<Uri> address, Guid device)
{
    public const string Space = "e8b27c5d-0f91-4d3a-96c2-5a7e13f4d08b";

    private static readonly string[] _groups = ["client-urls", "zarn-feature-switches", "zarn-remote-settings"];

    private long _heard;

    public Guid Device => device;

    /// <summary>What makes the player's websocket connections, when it isn't the usual one.</summary>
    public HttpMessageInvoker? Sockets { get; init; }

    public JsonNode Session { get; private set; } = new JsonObject();
    public Guid ProfileId => Session[nameof(ProfileId)]!.GetValue<Guid>();
    public string? Ticket { get; set; }

    /// <summary>Opens a session and uses it from now on.</summary>
    public async Task SignIn(string? rememberMe = null, Guid? replaces = null)
    {
        Reply reply = await Call("facade/createSession", new
        {
            Credentials = new { MobileUserId = device, RememberMeTicket = rememberMe },
            SpaceParametersGroups = _groups,
            ReplacesSessionId = replaces,
        });
        Session = reply.Json;
        Ticket = (string)Session[nameof(Ticket)]!;
        _heard = (long)Session["NotificationSeq"]!;
    }

    /// <summary>A remote operation such as "playerInventory/applyOffer".</summary>
    public Task<Reply> Call(string operation, object arguments, string? key = null) =>
        Send(HttpMethod.Post, $"sdk/v1/{operation}", arguments, key);

    /// <summary>A route of a backend service, such as <c>Backend("events", "events/lineups")</c>.</summary>
    public Task<Reply> Backend(string service, string path, object? body = null, string? key = null, int version = 1) => Send(
        body is null ? HttpMethod.Get : HttpMethod.Post,
        $"backend/v{version}/spaces/{Space}/title/zarn/stage/prod/service/{service}/player/{path}", body, key);

    /// <summary>Takes an offer of the store.</summary>
    public Task<Reply> Take(Guid offer, int revision = 1, string? key = null) =>
        Call("playerInventory/applyOffer", new { OfferId = offer, OfferRevision = revision, SpaceId = Space, Multiplier = 1 }, key);

    /// <summary>Takes the newest revision of an offer.</summary>
    public Task<Reply> Take(Offer offer) => Take(offer.OfferId, offer.Revision);

    /// <summary>How many of an item the player holds.</summary>
    public async Task<int> Held(Guid item) => (await Call("playerInventory/requestInventoryAll", new { ProfileId })).Json["Items"]!
        .AsArray().Where(held => (Guid)held!["ItemId"]! == item).Sum(held => (int)held!["Quantity"]!);

    /// <summary>The notifications that the player hasn't got yet.</summary>
    /// <param name="seconds">How long to wait for one.</param>
    /// <param name="idle">For how long the player hasn't touched his game, if his client tells.</param>
    public async Task<JsonNode> Poll(int seconds = 0, TimeSpan? idle = null) =>
        (await Call("playerNotification/poll", new { After = _heard, Wait = seconds, Idle = (int?)idle?.TotalSeconds })).Json;

    /// <summary>The content of the next notification of a type. Earlier ones are skipped.</summary>
    public Task<JsonNode> Heard(string type) => Awaits(type, seconds: 0);

    /// <summary>The same, but waits for a notification that the league sends by itself.</summary>
    public async Task<JsonNode> Awaits(string type, int seconds = 10)
    {
        JsonNode? notice = (await Poll(seconds))["Notifications"]!.AsArray().FirstOrDefault(notice => (string)notice!["Type"]! == type);
        Assert.True(notice is not null, $"Nobody told {type}");
        _heard = (long)notice["Seq"]!;
        return JsonNode.Parse((string)notice["Content"]!)!;
    }

    public Task<Reply> Get(string path) => Send(HttpMethod.Get, path, null);

    /// <summary>Sends any request. A string as body is sent as it is.</summary>
    public async Task<Reply> Send(HttpMethod method, string path, object? body, string? key = null, string? locale = null)
    {
        using var request = new HttpRequestMessage(method, new Uri(address(), path));
        if (Ticket is not null)
            request.Headers.Authorization = new AuthenticationHeaderValue("vel_v1", $"t={Ticket}");
        if (key is not null)
            request.Headers.Add("Idempotency-Key", key);
        if (locale is not null)
            request.Headers.Add("Vel-LocaleCode", locale);
        if (body is not null)
            request.Content = new StringContent(body as string ?? JsonSerializer.Serialize(body), Encoding.UTF8, "application/json");
        using HttpResponseMessage response = await http.SendAsync(request);
        return new Reply((int)response.StatusCode, await response.Content.ReadAsStringAsync());
    }
}

/// <summary>The league's answer.</summary>
internal sealed record Reply(int Status, string Text)
{
    /// <summary>The answer's content. Throws if the request was refused.</summary>
    public JsonNode Json => Status == 200 ? JsonNode.Parse(Text)! : throw new InvalidOperationException($"{Status}: {Text}");

    /// <summary>The code of a refusal, which each part of the league writes in its own form.</summary>
    public int Code
    {
        get
        {
            JsonNode error = JsonNode.Parse(Text)!;
            return int.Parse((error[nameof(Code)] ?? error["ErrorCode"] ?? error["CustomErrorCode"])!.ToString(), System.Globalization.CultureInfo.InvariantCulture);
        }
    }
}
