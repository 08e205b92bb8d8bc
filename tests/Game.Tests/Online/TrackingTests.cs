/*
 * Checks which tracking events are kept, sent or deleted, depending on consent, on a confirmed
 * profile and on whether somebody listens. A test lets the player come in through an OnlinePlay or
 * a Playthrough and then raises events through the static TrackingEvents, so its outcome depends
 * on the order in which consent and profile are set. Unsent looks at the batch that still waits in
 * the client, while Arrived and Read query the database in which the league stores what it
 * received.
 */
using Microsoft.Data.Sqlite;
using Zarn.Core.Json;
using Zarn.Engine.Devices;
using Zarn.Engine.Input;
using Zarn.Game.Tests.Playthroughs;
using Zarn.Online.Sdk;
using Zarn.Online.Tracking;
using Zarn.Platform;
using Zarn.Platform.Consent;
using Zarn.SportsData.Statistics;

namespace Zarn.Game.Tests.Online;

public sealed class TrackingTests
{
    /// <summary>
    /// Shared by the tests that need some event to refer to. They compare only names, so the random
    /// id never shows up in an assertion.
    /// </summary>
    private static readonly TrackedEvent _event = new(Guid.NewGuid(), null);

    [Fact]
    public void Signals_are_dropped_until_the_player_is_known_but_for_the_first_clicks()
    {
        using OnlinePlay play = new();
        TrackingEvents.HasConsent = true;
        // Raised before the player comes in, this event is lost for good, whereas the click after
        // it is held back and shows up in the final list.
        TrackingEvents.SendMenuOpenedEvent("too early");
        TrackingEvents.SendOptionClick("Login", "Main menu", "Play as guest");
        play.ComeIn();
        TrackingEvents.SendGameAdStart(true, "league", AdsPurposeTracking.Rewarded, AdsFormatTracking.Video, "standard", "HalfTime", AdsRewardCategoryTracking.SoftCurrency, "Coins");
        // Consent alone isn't enough: without a confirmed profile the advert is dropped and the
        // early click stays out of the batch.
        Assert.Empty(Unsent(play));

        TrackingEvents.SetProfileConfirmed(true);
        TrackingEvents.SendGameAdStart(true, "league", AdsPurposeTracking.Rewarded, AdsFormatTracking.Video, "standard", "HalfTime", AdsRewardCategoryTracking.SoftCurrency, "Coins");
        TrackingEvents.SendLineupUnregistered(_event);

        // The early click comes first, ahead of the events raised after the confirmation.
        // OnGameAdStart appears once although it was raised twice, because the first came too
        // early.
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
        // Raised after the withdrawal, so it must not be recorded at all, unlike the click before
        // it, which was recorded and must be deleted.
        TrackingEvents.SendOptionClick("Shop", "Main menu", "Buy");
        TrackingEvents.SendGameAdStart(true, "league", AdsPurposeTracking.Rewarded, AdsFormatTracking.Video, "standard", "HalfTime", AdsRewardCategoryTracking.SoftCurrency, "Coins");
        // Neither click is left. The advert needs no analytics consent, and of the two answers
        // given above only one OnGameConsentPopUp remains.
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
        // With the league refusing signals, the events go out but can't be delivered, which is the
        // state in which the withdrawal has to catch them.
        play.League.Disturbances.Refuse("sendSignals");
        TellAll();
        int asked = traffic.Requests;
        play.Pass(TimeSpan.FromSeconds(6));
        // Waits until a further request was made and has ended, so that consent is withdrawn after
        // a failed attempt and not before the first one.
        play.Until(() => traffic.Requests > asked && !traffic.IsBusy);
        play.Online.Get<UserAgreementManager>().UpdateSettings(new TrackingConsentResult());
        play.League.Disturbances.Calm();
        play.Pass(TimeSpan.FromSeconds(10));
        // The advert may be sent without consent, so its arrival proves that sending works again.
        // Only then does the missing click mean that it was deleted.
        play.Until(() => Arrived(play).Contains("OnGameAdStart"));
        Assert.DoesNotContain("OnOptionClick", Arrived(play));

        // Second case: the game ends directly after the events, and consent is withdrawn in the
        // next run before the player signs in, so leftovers must be deleted before they can be
        // sent.
        TellAll();
        play.Online.Shutdown();
        play.Begin();
        play.Online.Get<UserAgreementManager>().UpdateSettings(new TrackingConsentResult());
        play.SignIn(device);
        // One advert from each call of TellAll. A count of 1 would mean that the restart had lost
        // the permitted event too.
        Assert.Equal(2, Arrived(play).Count(static name => name == "OnGameAdStart"));
        Assert.DoesNotContain("OnOptionClick", Arrived(play));

        // Raises one event that needs analytics consent and one that doesn't, so that a test can
        // tell deletion from a general loss.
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

        // Nobody listens yet, so the mark for the first line-up must not be set. Otherwise a later
        // listener would never hear of it.
        Register();
        Assert.False(Preferences.Has("af_first_lineup"));

        List<string> told = [];
        TrackingEvents.SendAttribution = (name, _) =>
        {
            told.Add(name);
            return true;
        };
        // The league reports one earlier purchase, which makes the next one the player's second.
        // The counters must be refreshed before the purchase for this to count.
        play.League.Disturbances.Rewrite("/stats", _ => """{"Stats":{"nbStorePurchasesLtd":{"Value":"1"}}}""");
        play.Wait(play.Online.Get<StatsManager>().RefreshCounters(CancellationToken.None));
        Register();
        Register();
        TrackingEvents.OnInAppPurchase("a", "b", "c", "EUR", 2.5, "");
        TrackingEvents.OnInAppPurchase("a", "b", "c", "EUR", 2.5, "");

        // The second Register adds nothing. The first purchase gives af_second_purchase and then
        // af_purchase, the next only af_purchase.
        Assert.Equal(["af_first_lineup", "af_second_purchase", "af_purchase", "af_purchase"], told);
    }

    [Fact]
    public void A_line_up_that_is_left_without_saving_is_told_as_it_is_registered()
    {
        using Playthrough play = Playthrough.Start();
        play.ComeIn();
        TrackingEvents.HasConsent = true;
        RegistrationTests.Register(play);
        RegistrationTests.OpenRegistered(play);
        RegistrationTests.ChangeLineup(play);
        play.Press(Key.Escape);
        play.Press("Leave");
        List<string> left = [];
        // Each poll replaces the list, so the last reading is still there for the assertions
        // below.
        play.Until(() => (left = Read(Path.Combine(Folders.Data, "league"), "attributes ->> 'lineup'", "where name = 'OnContextStopEditLineup'")).Count == 2, "the league isn't told");
        // The line-up was changed before leaving, yet both events carry the same text, so the
        // unsaved change isn't told.
        Assert.Equal(left[0], left[1]);
        Assert.EndsWith(" Bench: ", left[1], StringComparison.Ordinal);
    }

    [Fact]
    public void Cards_are_told_also_when_they_are_a_reward()
    {
        using OnlinePlay play = new();
        play.ComeIn();
        TrackingEvents.SetProfileConfirmed(true);
        TrackingEvents.HasConsent = true;
        Guid card = play.Universe.Store.Cards.ChecklistCards.First().Value[0];
        // The card is added as a claimed reward and without an offer, and must still raise the
        // inventory event.
        play.Universe.Store.Inventory.AddClaimRewards([new InventoryItem { ItemId = card, Quantity = 1 }], offerId: null);
        Assert.Equal(["OnCardInventory"], Unsent(play));
    }

    /// <summary>The names of the events that the league has received.</summary>
    private static List<string> Arrived(OnlinePlay play) => Read(play.LeagueFolder, "name");

    /// <summary>
    /// The column and the condition become part of the SQL text, so a caller can pass an expression
    /// such as a JSON lookup. No order is requested, which is why callers rely on counts,
    /// containment or equal values. A null in the column makes GetString throw.
    /// </summary>
    private static List<string> Read(string leagueFolder, string column, string which = "")
    {
        using SqliteConnection database = new($"Data Source={Path.Combine(leagueFolder, "league.db")}");
        database.Open();
        using SqliteCommand read = database.CreateCommand();
        read.CommandText = $"select {column} from signals {which}";
        using SqliteDataReader rows = read.ExecuteReader();
        List<string> values = [];
        while (rows.Read())
            values.Add(rows.GetString(0));
        return values;
    }

    /// <summary>The names of the events that wait to be sent.</summary>
    private static IEnumerable<string> Unsent(OnlinePlay play) =>
        JsonHelper.ParseJson<Batch>(play.Online.Services.Events.TakeBatch()?.Body)?.Signals.Select(signal => signal.Name) ?? [];

    private sealed record Batch(List<Signal> Signals);

    private sealed record Signal(string Name);
}
