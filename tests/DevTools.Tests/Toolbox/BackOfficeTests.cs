/*
 * Runs the message and popup clients against a real league server over HTTP. Before each test
 * `InitializeAsync` starts a league on an empty folder and opens a session, which the clients then
 * read through a delegate for their authorisation. Both tests follow the same path: put things up,
 * remove those without a campaign, read them in two languages, change and clear their status, and
 * finally delete them and see that they are gone. The steps build on each other, so their order
 * matters.
 */
using System.Net;
using System.Text.Json;
using Zarn.Core.Json;
using Zarn.DevTools.Toolbox.BackOffice;
using Zarn.DevTools.Toolbox.BackOffice.Inbox;
using Zarn.League;
using Zarn.LiveOps.Popups;
using Zarn.Online;
using Zarn.Online.Sdk;

namespace Zarn.DevTools.Tests.Toolbox;

/// <summary>The clients of the back office's services, on a league that was started with its tools.</summary>
public sealed class BackOfficeTests : IAsyncLifetime
{
    private readonly string _folder = Directory.CreateTempSubdirectory("zarn-office-").FullName;
    private readonly HttpClient _http = new();
    /// <summary>
    /// Set by `InitializeAsync`, which xUnit awaits before the test itself.
    /// </summary>
    private LeagueServer _league = null!;
    private Session _session = new();

    /// <summary>
    /// Read from the session each time, because the first session is replaced once the league has
    /// answered.
    /// </summary>
    private Guid Me => _session.ProfileId;

    public async Task InitializeAsync()
    {
        _league = await LeagueServer.Start(new LeagueOptions { Data = _folder, Tools = true, Pace = Pace.Real });
        // Must come before the first request: `HttpClient` doesn't let its address change
        // afterwards.
        _http.BaseAddress = _league.Address;
        using HttpResponseMessage opened = await _http.PostAsync("sdk/v1/facade/createSession", new StringContent(JsonHelper.ToJson(new { Credentials = new PlayerCredentials(Guid.NewGuid()) })));
        _session = JsonHelper.ParseJson<Session>(await opened.Content.ReadAsStringAsync())!;
    }

    public async Task DisposeAsync()
    {
        _http.Dispose();
        // The league keeps its data in the folder, so it has to stop before the folder is deleted.
        await _league.DisposeAsync();
        Directory.Delete(_folder, recursive: true);
    }

    [Fact]
    public async Task Messages_are_written_read_and_taken_back()
    {
        MessageClient client = new DynamicMessageClient(_http, "zarn", new VelGatewayAuthHandler(() => _session)).ForSpace(_session.SpaceId);
        // The slash and the space must survive the way through an address. The second letter has
        // no campaign, which makes it an orphan.
        await client.CreateOrUpdateMessagesAsync([Letter("a/b", "c 1"), Letter("lost", "")]);
        Assert.Equal("lost", Assert.Single(await client.GetOrphanDeployedMessagesAsync()).Id);
        Assert.Equal("lost", Assert.Single(await client.DeleteOrphanDeployedMessagesAsync()).Id);
        Assert.Equal(["a/b"], (await client.GetDeployedMessagesAsync()).Select(static one => one.Id));

        MessageId letter = (await client.GetSelfMessagesHeaderAsync("de")).Single(static one => one.Id == "a/b");
        Assert.Equal("a/b", (await client.GetMessagesHeaderAsync(Me)).Single(static one => one.Id == "a/b").Id);
        // The German letter replaces only the title; without a language, the next call gets the
        // "Hello" it was written with.
        Assert.Equal("Hallo", Assert.Single(await client.GetSelfMessagesAsync([letter], "de", ContentType.Html, withSegmentCompute: false)).As<DemoInboxMessage>().Title);
        Assert.Equal("Hello", Assert.Single(await client.GetMessagesAsync([letter], Me)).As<DemoInboxMessage>().Title);
        // Fetching a message doesn't mark it as read; only setting its status does.
        Assert.Equal(MessageStatus.Unread, (await client.GetSelfMessageAsync("a/b", "c 1")).Status);
        Assert.Equal(MessageStatus.Unread, (await client.GetMessageAsync(Me, "a/b", "c 1")).Status);

        // Later counts are compared with this one, so it doesn't matter how many other messages
        // the player has.
        ulong unread = await client.GetSelfUnreadMessagesCountAsync();
        Assert.Equal(MessageStatus.Read, (await client.SetSelfMessageStatusAsync("a/b", "c 1", MessageStatus.Read)).Status);
        Assert.Equal(unread - 1, await client.GetUnreadMessagesCountAsync(Me));
        await client.DeleteMessagesStatusesAsync([letter], Me);
        // Without a stored status the message counts as unread again, which undoes the step down
        // by one.
        Assert.Equal(unread, await client.GetSelfUnreadMessagesCountAsync());
        Assert.Equal(MessageStatus.Archive, Assert.Single(await client.SetSelfMessageStatusesAsync([letter], MessageStatus.Archive)).Status);

        // A fetched message keeps all its members when it is sent back.
        MessageExtended[] fetched = await client.GetSelfMessagesAsync([letter], "de");
        // Members that the type itself doesn't declare are gathered here, in the order in which
        // they were written.
        Assert.Equal(["Title", "Body"], Assert.Single(fetched).AdditionalData.Select(static member => member.Key));
        Assert.Equal(MessageStatus.Read, Assert.Single(await client.SetSelfMessageStatusesAsync(fetched, MessageStatus.Read)).Status);
        string written = JsonHelper.ToJson(fetched[0]);
        // The call before set the status to Read on the server and returned that, but the object
        // passed in still says Archive.
        Assert.Contains("\"Status\":\"Archive\"", written, StringComparison.Ordinal);
        Assert.Equal("Hallo", JsonHelper.ParseJson<MessageExtended>(written)!.As<DemoInboxMessage>().Title);
        await client.CleanMessagesAsync(fetched);
        RestClientException missing = await Assert.ThrowsAsync<RestClientException<NotFoundErrorDefinition[]>>(() => client.GetSelfMessageAsync("a/b", "c 1"));
        // The client's own error code stands beside the HTTP status, and the typed exception can
        // be caught as a `RestClientException`.
        Assert.Equal((5200, HttpStatusCode.NotFound), (missing.ErrorCode, missing.ResponseStatusCode));
        Assert.Contains("failed with error NotFound (404)", missing.Message, StringComparison.Ordinal);
        Assert.NotNull(await client.GetServiceMetadataV2Async(_session.SpaceId, 3));
    }

    [Fact]
    public async Task Popups_are_put_up_shown_and_taken_down()
    {
        PopupClient client = new DynamicPopupClient(_http, "zarn", new VelGatewayAuthHandler(() => _session), "games/").ForSpace(_session.SpaceId);
        await client.CreateOrUpdatePopupsAsync([Sale("sale", "autumn"), Sale("lost", "")]);
        Assert.Equal("lost", Assert.Single(await client.GetOrphanDeployedPopupsAsync()).Id);
        Assert.Equal("lost", Assert.Single(await client.DeleteOrphanDeployedPopupsAsync()).Id);
        Assert.Equal(7200, Assert.Single(await client.GetDeployedPopupsAsync()).FatigueSeconds);

        // The copy keeps all other members, so sending it back changes the count from 9 to 12 and
        // nothing else.
        PopupFull changed = (await client.GetDeployedPopupsAsync()).Single() with { FatigueCount = 12 };
        await client.CreateOrUpdatePopupsAsync([changed, new PopupFull { Id = "empty", CampaignId = "autumn", Type = "NewsAndOfferPopup" }]);
        // Sorted downwards by id, "sale" comes before "empty", which was put up without a count
        // and keeps null.
        Assert.Equal([12ul, null], (await client.GetDeployedPopupsAsync()).OrderByDescending(static one => one.Id).Select(static one => one.FatigueCount));

        PopupId sale = (await client.GetSelfPopupsAsync("x y", "de", ContentType.Html, 20, false)).Single(static one => one.Id == "sale");
        Assert.Contains(await client.GetPopupsAsync(Me), static one => one.Id == "sale");
        Assert.Equal("Ausverkauf", (await client.GetSelfPopupAsync<NewsAndOfferPopup>("sale", "autumn", "de")).Data!.Title.RawText);
        Assert.Equal("Sale", (await client.GetPopupAsync<NewsAndOfferPopup>(Me, "sale", "autumn")).Data!.Title.RawText);

        // This call and the next three each add one to the same counter, whether the player is
        // meant by session or by profile id.
        Assert.Equal(1ul, Assert.Single(await client.SetSelfPopupStatusesAsync([sale], PopupStatus.Displayed)).DisplayCount);
        Assert.Equal(2ul, (await client.SetSelfPopupStatusAsync<JsonElement>("sale", "autumn", PopupStatus.Displayed)).DisplayCount);
        Assert.Equal(3ul, Assert.Single(await client.SetPopupStatusesAsync(Me, [sale], PopupStatus.Displayed)).DisplayCount);
        Assert.Equal(4ul, (await client.SetPopupStatusAsync<JsonElement>(Me, "sale", "autumn", PopupStatus.Displayed)).DisplayCount);
        await client.DeletePopupsStatusesAsync([sale], Me);
        // Clearing the status sets the counter back from 4 to 0.
        Assert.Equal(0ul, (await client.GetSelfPopupAsync<JsonElement>("sale", "autumn")).DisplayCount);
        // The popup exists, but its data is an object and can't be read as a number. That is a
        // JSON error with a code of its own, not a missing popup.
        Assert.Equal(5500, (await Assert.ThrowsAsync<RestClientJsonException>(() => client.GetSelfPopupAsync<int>("sale", "autumn"))).ErrorCode);

        Popup[] shown = [.. (await client.GetSelfPopupsAsync()).Where(static one => one.Id == "sale")];
        // Its status was cleared above, so the popup has no last display, and the member is left
        // out instead of being written as null.
        Assert.DoesNotContain("DisplayedLast", JsonHelper.ToJson(shown[0]), StringComparison.Ordinal);
        Assert.Contains("\"Status\":\"None\"", JsonHelper.ToJson(shown[0]), StringComparison.Ordinal);
        Assert.Equal(("Sale", shown[0].Order), (shown[0].As<NewsAndOfferPopup>().Data!.Title.RawText, shown[0].As<NewsAndOfferPopup>().Order));
        Popup another = shown[0] with { Data = JsonSerializer.SerializeToElement(new { big_title = "Sale" }) };
        JsonSerializerOptions own = new() { PropertyNamingPolicy = JsonNamingPolicy.SnakeCaseLower };
        // `BigTitle` only finds "big_title" through the naming policy of these options, so they
        // must reach the reading of the data. Records compare by value, which makes a new
        // `Headline` equal.
        Assert.Equal(("sale", new Headline("Sale")), (another.As<Headline>(own).Id, another.As<Headline>(own).Data));
        await client.CleanPopupsAsync(shown);
        // Only the popups passed in are removed; "empty" stays.
        Assert.Equal(["empty"], (await client.GetDeployedPopupsAsync()).Select(static one => one.Id));
        await Assert.ThrowsAsync<RestClientException<NotFoundErrorDefinition[]>>(() => client.GetSelfPopupAsync<JsonElement>("sale", "autumn"));
        Assert.NotNull(await client.GetServiceMetadataV2Async(_session.SpaceId));
    }

    private sealed record Headline(string BigTitle);

    /// <summary>
    /// The delivery date is long past, so the message is there at once. An empty campaign makes an
    /// orphan.
    /// </summary>
    private static MessageFull Letter(string id, string campaign) => new()
    {
        Id = id,
        CampaignId = campaign,
        DeliveryDateTime = DateTime.UnixEpoch,
        Data = new() { ["Title"] = "Hello", ["Body"] = "World" },
        Languages = new Dictionary<string, LocalizedValue[]> { ["de"] = [new("Title", "Hallo")] },
    };

    /// <summary>
    /// The translation names a nested member by its path, "Title.RawText", whereas a letter's title
    /// lies at the top and needs none.
    /// </summary>
    private static PopupFull Sale(string id, string campaign) => new()
    {
        Id = id,
        CampaignId = campaign,
        Type = "NewsAndOfferPopup",
        StartDateTime = DateTime.UnixEpoch,
        FatigueCount = 9,
        FatigueSeconds = 7200,
        Data = JsonSerializer.SerializeToElement(new { Enabled = true, Title = new { RawText = "Sale" } }),
        Languages = new Dictionary<string, LocalizedValue[]> { ["de"] = [new("Title.RawText", "Ausverkauf")] },
    };
}
