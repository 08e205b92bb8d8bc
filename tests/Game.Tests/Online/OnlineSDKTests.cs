using System.Text.RegularExpressions;
using Zarn.Core;
using Zarn.Online;
using Zarn.Online.Entities;
using Zarn.Online.Parameters;
using Zarn.Online.Sdk;

namespace Zarn.Game.Tests.Online;

/// <summary>The way from the logo to the main menu and back.</summary>
public sealed class OnlineSDKTests : IDisposable
{
    /// <summary>What the start asks of the league. Calls of one row may come in any order, the rows may not.</summary>
    private static readonly string[][] _calls =
    [
        [@"/applications/.*/parameters", @"/spaces/.*/parameters\?"],
        ["facade/createSession"],
        ["/items/all", "/stats[?]statNames=PlaytimeAbsolute", "/entities.*boot_config", @"GET .*/persona\?", "profile/requestProfiles", @"POST .*/persona\?"],
        ["/offers.*fetch_mandatory", "secondaryprimarymapping", "primaryStore/requestProducts", "playerInventory/requestInventoryAll"],
        ["/popup/me"],
        ["type=zarn.schedule"],
        ["/claims"],
    ];

    private readonly OnlinePlay _play = new();

    private IEnumerable<string> Requests =>
        _play.Log.Entries.Where(entry => entry.Category == LogCategory.RequestManager && entry.Message.Contains("http", StringComparison.Ordinal)).Select(entry => entry.Message);

    public void Dispose() => _play.Dispose();

    [Fact]
    public void A_new_guest_comes_into_the_main_menu_and_each_call_is_made_once_and_in_order()
    {
        List<bool> online = [];
        _play.Online.OnOnlineChange += online.Add;

        _play.ComeIn();

        Assert.Equal([true], online);
        Assert.True(_play.Online.Get<IFeatureSwitchesManager>().GetFeatureSwitch(FeatureSwitch.ClanV2));
        Assert.NotEmpty(_play.Online.Get<IOnlineConfigManager>().Get(EOnlineConfigFlag.EventConfig));
        Assert.DoesNotContain(_play.Log.Entries, entry => entry.Level >= LogLevel.Warning && entry.Category is (LogCategory.Online or LogCategory.Velservices));

        string[] requests = [.. Requests];
        int[] rows = [.. requests.Select(request => Array.FindIndex(_calls, row => row.Any(call => Regex.IsMatch(request, call)))).Where(row => row >= 0)];
        Assert.Equal(rows.Order(), rows);
        Assert.All(_calls.SelectMany(row => row), call => Assert.Single(requests, request => Regex.IsMatch(request, call)));
    }

    [Fact]
    public void Signing_out_and_coming_back_begins_anew()
    {
        Guid device = Guid.NewGuid();
        _play.ComeIn(device);
        Guid player = _play.Online.ProfileId;
        List<bool> online = [];
        _play.Online.OnOnlineChange += online.Add;

        _play.Wait(_play.Online.Logout(keepAccount: true));
        Assert.Equal(EOnlineSDKState.Logout, _play.Online.State);
        Assert.Equal([false], online);

        _play.Online.Shutdown();
        _play.Begin();
        _play.ComeIn(device);
        Assert.Equal(player, _play.Online.ProfileId);
    }

    [Fact]
    public void Little_troubles_keep_nobody_out_and_great_ones_end_the_start()
    {
        _play.League.Disturbances.Refuse("/stats", status: 404);
        _play.League.Disturbances.Garble("/persona");
        _play.League.Disturbances.Refuse("/offers", status: 400);
        _play.League.Disturbances.Refuse("/entities", status: 400);
        _play.ComeIn();

        _play.Online.Shutdown();
        _play.Begin();
        _play.League.Disturbances.Refuse("/items/all", status: 404);
        _play.SignIn();
        Assert.Throws<InvalidOperationException>(() => _play.Wait(_play.Online.OnGameplayStart()));
    }

    [Fact]
    public void Notices_and_changed_switches_reach_the_game()
    {
        _play.ComeIn();
        List<string> notices = [];
        _play.Online.Get<Zarn.Online.Notifications.IPlayerNotificationService>().AddListener("SANCTIONS2_LIFT", (_, content) => notices.Add(content));

        _play.Wait(_play.League.Notify(_play.Online.ProfileId, "custom", "SANCTIONS2_LIFT", """{"Username":"x"}"""));
        _play.Until(() => notices.Count > 0);
        Assert.Equal(["""{"Username":"x"}"""], notices);

        DateTime tomorrow = _play.League.Now.AddDays(1);
        _play.Wait(_play.League.Jump(tomorrow));
        _play.Until(() => _play.Online.Get<ServerTimeManager>().UtcNow >= tomorrow);
    }

    [Fact]
    public void A_ticket_is_renewed_before_it_ends_and_never_logged()
    {
        Session session = _play.SignIn();

        _play.Clock.Advance(session.TicketExpiresAt - _play.Clock.GetUtcNow().UtcDateTime - TimeSpan.FromMinutes(9));
        _play.Until(() => _play.Online.Services.Session!.TicketExpiresAt > session.TicketExpiresAt);

        Assert.True(_play.Online.Services.HasValidSession);
        Assert.DoesNotContain(_play.Log.Entries, entry => entry.Message.Contains(session.Ticket, StringComparison.Ordinal));
    }
}
