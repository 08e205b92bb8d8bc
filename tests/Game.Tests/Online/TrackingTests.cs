using Microsoft.Data.Sqlite;
using Zarn.Core.Json;
using Zarn.Engine.Devices;
using Zarn.Game.Tests.Playthroughs;
using Zarn.Online.Tracking;
using Zarn.Platform;
using Zarn.Platform.Consent;
using Zarn.SportsData.Statistics;

namespace Zarn.Game.Tests.Online;

public sealed class TrackingTests
{
    private static readonly TrackedEvent _event = new(Guid.NewGuid(), null);

    [Fact]
    public void Signals_are_dropped_until_the_player_is_known_but_for_the_first_clicks()
    {
        using OnlinePlay play = new();
        TrackingEvents.HasConsent = true;
        TrackingEvents.SendMenuOpenedEvent("too early");
        TrackingEvents.SendOptionClick("Login", "Main menu", "Play as guest");
        play.ComeIn();
        TrackingEvents.SendGameAdStart(true, "league", AdsPurposeTracking.Rewarded, AdsFormatTracking.Video, "standard", "HalfTime", AdsRewardCategoryTracking.SoftCurrency, "Coins");
        Assert.Empty(Unsent(play));

        TrackingEvents.SetProfileConfirmed(true);
        TrackingEvents.SendGameAdStart(true, "league", AdsPurposeTracking.Rewarded, AdsFormatTracking.Video, "standard", "HalfTime", AdsRewardCategoryTracking.SoftCurrency, "Coins");
        TrackingEvents.SendLineupUnregistered(_event);

        Assert.Equal(["OnOptionClick", "OnGameAdStart", "OnLineupUnregister"], Unsent(play));
    }

    [Fact]
    public void No_analytics_are_sent_once_only_the_necessary_is_accepted()
    {
        using OnlinePlay play = new();
        play.ComeIn();
        TrackingEvents.SetProfileConfirmed(true);
        // Events that weren't sent yet are deleted when the player withdraws their consent.
        play.Online.Get<UserAgreementManager>().UpdateSettings(new TrackingConsentResult(AnalyticsConsent: true));
        TrackingEvents.SendOptionClick("Collection", "Main menu", "Sort");
        play.Online.Get<UserAgreementManager>().UpdateSettings(new TrackingConsentResult());
        TrackingEvents.SendOptionClick("Shop", "Main menu", "Buy");
        TrackingEvents.SendGameAdStart(true, "league", AdsPurposeTracking.Rewarded, AdsFormatTracking.Video, "standard", "HalfTime", AdsRewardCategoryTracking.SoftCurrency, "Coins");
        Assert.Equal(["OnGameConsentPopUp", "OnGameAdStart"], Unsent(play));
    }

    /// <summary>The events may be on their way, or left over from the last run.</summary>
    [Fact]
    public void Withdrawn_consent_also_deletes_events_that_were_not_sent_yet()
    {
        using OnlinePlay play = new();
        using LeagueTraffic traffic = new();
        Guid device = Guid.NewGuid();
        play.ComeIn(device);
        TrackingEvents.SetProfileConfirmed(true);
        play.League.Disturbances.Refuse("sendSignals");
        TellAll();
        int asked = traffic.Requests;
        play.Pass(TimeSpan.FromSeconds(6));
        play.Until(() => traffic.Requests > asked && !traffic.IsBusy);
        play.Online.Get<UserAgreementManager>().UpdateSettings(new TrackingConsentResult());
        play.League.Disturbances.Calm();
        play.Pass(TimeSpan.FromSeconds(10));
        play.Until(() => Arrived(play).Contains("OnGameAdStart"));
        Assert.DoesNotContain("OnOptionClick", Arrived(play));

        TellAll();
        play.Online.Shutdown();
        play.Begin();
        play.Online.Get<UserAgreementManager>().UpdateSettings(new TrackingConsentResult());
        play.SignIn(device);
        Assert.Equal(2, Arrived(play).Count(static name => name == "OnGameAdStart"));
        Assert.DoesNotContain("OnOptionClick", Arrived(play));

        void TellAll()
        {
            play.Online.Get<UserAgreementManager>().UpdateSettings(new TrackingConsentResult(AnalyticsConsent: true));
            TrackingEvents.SendOptionClick("Collection", "Main menu", "Sort");
            TrackingEvents.SendGameAdStart(true, "league", AdsPurposeTracking.Rewarded, AdsFormatTracking.Video, "standard", "HalfTime", AdsRewardCategoryTracking.SoftCurrency, "Coins");
        }
    }

    [Fact]
    public void First_time_events_are_raised_once_and_only_if_somebody_listens()
    {
        using OnlinePlay play = new();
        play.ComeIn();
        TrackingEvents.SetProfileConfirmed(true);
        void Register() => TrackingEvents.SendLineupRegistered(_event, "Pro", [], [], 100, 200);

        Register();
        Assert.False(Preferences.Has("af_first_lineup"));

        List<string> told = [];
        TrackingEvents.SendAttribution = (name, _) =>
        {
            told.Add(name);
            return true;
        };
        play.League.Disturbances.Rewrite("/stats", _ => """{"Stats":{"nbStorePurchasesLtd":{"Value":"1"}}}""");
        play.Wait(play.Online.Get<StatsManager>().RefreshCounters(CancellationToken.None));
        Register();
        Register();
        TrackingEvents.OnInAppPurchase("a", "b", "c", "EUR", 2.5, "");
        TrackingEvents.OnInAppPurchase("a", "b", "c", "EUR", 2.5, "");

        Assert.Equal(["af_first_lineup", "af_second_purchase", "af_purchase", "af_purchase"], told);
    }

    /// <summary>The names of the events that the league has received.</summary>
    private static List<string> Arrived(OnlinePlay play)
    {
        using SqliteConnection database = new($"Data Source={Path.Combine(play.LeagueFolder, "league.db")}");
        database.Open();
        using SqliteCommand read = database.CreateCommand();
        read.CommandText = "select name from signals";
        using SqliteDataReader rows = read.ExecuteReader();
        List<string> names = [];
        while (rows.Read())
            names.Add(rows.GetString(0));
        return names;
    }

    /// <summary>The names of the events that wait to be sent.</summary>
    private static IEnumerable<string> Unsent(OnlinePlay play) =>
        JsonHelper.ParseJson<Batch>(play.Online.Services.Events.TakeBatch()?.Body)?.Signals.Select(signal => signal.Name) ?? [];

    private sealed record Batch(List<Signal> Signals);

    private sealed record Signal(string Name);
}
