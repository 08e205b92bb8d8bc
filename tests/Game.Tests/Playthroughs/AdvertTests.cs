/*
 * Plays adverts through the running game, in the shop, at half-time, before a registration and as
 * tiles in lists, and mostly compares the player's adrenaline or cards before and after. A test
 * usually calls Start with the feature switches it needs, presses buttons by their text and lets
 * time pass until a condition holds. MakeTrouble changes the advertising library of the running
 * playthrough, so it has to come after Start. Inventory and Adrenaline read the same static
 * universe and need a started playthrough too. WatchUntil brings the player into a live game for
 * the half-time tests.
 */
using Zarn.Ads;
using Zarn.DevTools.Toolbox.Mocks;
using Zarn.Events;
using Zarn.EventScreens.Hub;
using Zarn.Game.Tests.UI;
using Zarn.GameCenter;
using Zarn.Online;
using Zarn.Online.Parameters;
using Zarn.Platform;
using Zarn.Platform.Ads;
using Zarn.Platform.Consent;
using Zarn.Shop.Cards;
using Zarn.Shop.Collection;
using Zarn.Shop.Panels;
using Zarn.Store;
using Zarn.Store.Cards;
using Zarn.Store.Rewards;

namespace Zarn.Game.Tests.Playthroughs;

/// <summary>Advertisements at all placements: each gives its reward, and none keeps the player from playing.</summary>
public sealed class AdvertTests
{
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void An_advert_in_the_shop_gives_its_reward_once_a_day(bool isGivenByLeague)
    {
        using Playthrough play = Start(FeatureSwitch.AdDailyAdrenaline, isGivenByLeague ? [FeatureSwitch.AdsSSV] : []);
        // Rewards are measured against this amount, so the test doesn't depend on what a new
        // player starts with.
        int before = Adrenaline;
        play.Press("Shop");
        play.Press("Watch an ad");
        play.Sees("Advertisement");
        play.Press("Close");
        play.Sees("The advert stopped");
        Assert.Equal(before, Adrenaline);

        // The delay is set before the advert is finished, so that the league's answer is still on
        // its way when the message about waiting is looked for.
        play.Delay("completeView", TimeSpan.FromSeconds(8));
        play.Press("Watch an ad");
        play.Press("Earn");
        // Only when the league gives the reward is there an answer to wait for. Otherwise the
        // eight seconds must not be noticed.
        if (isGivenByLeague)
            play.Sees("The league has not answered yet");
        play.Until(() => Adrenaline == before + 10, "the reward doesn’t come");
        play.Sees("After 1 kick-off");
        // The button must stay away, not just be missing at the moment the reward arrives.
        play.Run(TimeSpan.FromSeconds(3));
        Assert.False(play.CanRead("Watch an ad"));
        // The daily limit follows the league's clock, so it is that clock which jumps a day,
        // counted from the server's time.
        play.InLeague(static league => league.Jump(TimeUtils.ServerTime().AddDays(1)));
        play.Sees("Watch an ad");
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_free_pack_is_opened_as_soon_as_the_advert_is_over(bool isGivenByLeague)
    {
        using Playthrough play = Start(FeatureSwitch.AdDailyPack, isGivenByLeague ? [FeatureSwitch.AdsSSV] : []);
        int cards = Inventory.CardCount;
        play.Press("Shop");
        play.Press("Watch an ad");
        play.Press("Earn");
        play.Reaches<RewardPage>();
        // The card is counted while the reward page is still open: it must be in the inventory
        // before the player leaves that page.
        Assert.Equal(cards + 1, Inventory.CardCount);
        play.LeaveRewards();
        play.Sees("After 1 kick-off");
    }

    [Fact]
    public void A_reward_of_the_league_comes_once_also_when_its_word_is_lost()
    {
        using Playthrough play = Start(FeatureSwitch.AdDailyAdrenaline, FeatureSwitch.AdsSSV);
        int before = Adrenaline;
        // The answer to completeView gets lost, so the game has to learn of the reward in another
        // way. It must not then count it twice.
        play.League.CutOff("completeView");
        play.Press("Shop");
        play.Press("Watch an ad");
        play.Press("Earn");
        play.Until(() => Adrenaline == before + 10, "the reward doesn’t come");
        play.Sees("After 1 kick-off");
        // A second reward would need some time to arrive. After these seconds the amount must
        // still be 10 more, not 20.
        play.Run(TimeSpan.FromSeconds(5));
        Assert.Equal(before + 10, Adrenaline);
        LeagueBooks.AssertSameInventory(play);
    }

    /// <summary>
    /// The advertising network may confirm the reward long after the advertisement. Until then it isn't known whether there is one.
    /// </summary>
    [Fact]
    public void A_reward_of_which_the_league_hears_late_comes_all_the_same()
    {
        using Playthrough play = Start(FeatureSwitch.AdDailyAdrenaline, FeatureSwitch.AdsSSV);
        int before = Adrenaline;
        play.Press("Shop");
        play.League.Repeat("requestInventoryAll", times: 4);
        // This inventory is fetched before the advert is watched, so it can't contain the reward
        // yet.
        play.Wait(Inventory.RequestInventoryAsync());
        play.Press("Watch an ad");
        play.Press("Earn");
        play.Run(TimeSpan.FromSeconds(1));
        // While the outcome is open, neither the reward nor another advert may be there. If the
        // placement were available again, the player could watch twice for one day.
        Assert.Equal((before, false), (Adrenaline, Playthrough.Universe.Platform.Ads.GetAdAvailability(AdPlacement.DailyFreeAdrenaline).Value.Available));
        play.Until(() => Adrenaline == before + 10, "the reward doesn’t come");
        play.Sees("After 1 kick-off");
    }

    /// <summary>In a wide window the player can be in the shop at half-time.</summary>
    [Fact]
    public void Half_time_waits_until_another_advert_is_over()
    {
        using Playthrough play = Start(FeatureSwitch.AdDailyAdrenaline, FeatureSwitch.AdHalfTime);
        // The shop uses this manager too, so the two adverts really get in each other's way.
        AdsManager ads = Playthrough.Universe.Platform.Ads;
        int before = Adrenaline;
        play.Press("Shop");
        play.Press("Watch an ad");
        play.Sees("Advertisement");
        SpawnedAds.SpawnHalfTimeAd(MainMenu.Instance!, ads);
        // Half a minute is ample time for the half-time advert to push itself over the open one,
        // if it did not wait.
        play.Run(TimeSpan.FromSeconds(30));
        // A direct attempt to watch is turned down with false while the other advert is open. It
        // neither queues nor opens a second panel.
        Assert.False(play.Wait(new AdHandle(ads, AdPlacement.HalfTime).Watch()));
        Assert.Single(play.Stage.Root.FindAll<PretendedAdPanel>());
        play.Press("Earn");
        // The 10 belong to the shop's advert. Half-time would bring 5, so the amount also shows
        // which placement was rewarded.
        play.Until(() => Adrenaline == before + 10, "the reward doesn’t come");
    }

    /// <summary>The player wanted to watch, and gets the reward and the screen back.</summary>
    [Theory]
    [InlineData(nameof(AdTrouble.NoneThere))]
    [InlineData(nameof(AdTrouble.NeverLoads))]
    [InlineData(nameof(AdTrouble.Breaks))]
    [InlineData(nameof(AdTrouble.NotShown))]
    [InlineData(nameof(AdTrouble.NeverShows))]
    public void An_advert_that_fails_gives_its_reward_all_the_same(string trouble)
    {
        using Playthrough play = Start(FeatureSwitch.AdDailyAdrenaline);
        // This also throws away adverts loaded since the start. Otherwise the first press could
        // still show a good one.
        MakeTrouble(trouble);
        int before = Adrenaline;
        play.Press("Shop");
        play.Press("Watch an ad");
        // Earn is never pressed here: the reward has to come by itself once the game gives up on
        // the advert.
        play.Until(() => Adrenaline == before + 10, "the reward doesn’t come");
        play.Sees("After 1 kick-off");
        // Going on to another page shows that nothing of the failed advert still covers the game.
        play.Press("Collection");
        play.Reaches<PlayerStore>();
    }

    [Theory]
    [InlineData(0.05)]
    [InlineData(3)]
    public void However_slow_the_service_is_adverts_come_and_give_their_reward_once(double seconds)
    {
        using Playthrough play = Start(FeatureSwitch.AdHalfTime);
        PlatformManagers platform = Playthrough.Universe.Platform;
        // A second manager is built around a slowed library, but with the store of the running
        // game, so that its rewards arrive in the inventory which Adrenaline reads.
        AdsManager ads = new(OnlineSDK.Instance, Playthrough.Universe.Basics, Playthrough.Universe.Store, platform.Agreement, platform.Audio,
            new SlowAds(platform.AdsLibrary, TimeSpan.FromSeconds(seconds)), new Version(1, 0));
        ads.InitializeNimbrel();
        MainMenu menu = play.Reaches<MainMenu>();
        SpawnedAds.SpawnImmersiveAd(menu, ads);
        // The tile must have its advert before half-time begins, so that the slow service has
        // already served one kind of advert when the next is asked for.
        play.Until(() => menu.Find<ImmersiveAd>()?.Find<LocalizedText>()?.Text == "Advertisement", "no tile comes");

        int before = Adrenaline;
        SpawnedAds.SpawnHalfTimeAd(menu, ads);
        play.Press("Watch an ad");
        play.Press("Earn");
        play.Until(() => Adrenaline == before + 5, "the reward doesn’t come");
        // The next advert has to be loaded before the last check. Only then is there something
        // that a late answer could open by mistake.
        play.Until(() => ads.IsLoaded(AdType.RewardedInterstitial), "there is no next advert");
        play.Run(TimeSpan.FromSeconds(10));
        // The reward is still 5, not 10, and no panel has come back during the ten seconds.
        Assert.Equal((before + 5, false), (Adrenaline, play.IsOpen<PretendedAdPanel>()));
        ads.Shutdown();
    }

    [Fact]
    public void While_one_advert_opens_no_other_one_begins()
    {
        using Playthrough play = Start(FeatureSwitch.AdDailyAdrenaline, FeatureSwitch.AdDailyPack);
        // An advert that never shows stays in the state of opening for a while, and the second
        // press falls into that time.
        MakeTrouble(nameof(AdTrouble.NeverShows));
        int before = Adrenaline;
        play.Press("Shop");
        play.Sees("Watch an ad");
        // MakeTrouble has removed what was loaded. With nothing loaded, the presses would meet an
        // advert that is loading, not one that is opening.
        play.Until(static () => Playthrough.Universe.Platform.Ads.IsLoaded(AdType.Rewarded), "there is no advert");
        play.Run(TimeSpan.FromSeconds(1));
        AdPanel[] panels = [.. play.Stage.Root.FindAll<AdPanel>()];
        play.Press(panels[1]);
        // This press comes while the other panel's advert is opening and must have no effect. The
        // 10 adrenaline that follow belong to the first press.
        play.Press(panels[0]);
        play.Until(() => Adrenaline == before + 10, "the reward doesn’t come");
        play.Run(TimeSpan.FromSeconds(12));
        // The advert pressed second is still on offer, so the press hasn't used it up.
        Assert.True(play.CanRead("Watch an ad"));
    }

    [Theory]
    [InlineData(nameof(AdTrouble.None))]
    [InlineData(nameof(AdTrouble.NeverLoads))]
    public void From_the_second_on_an_exhibition_costs_an_advert(string trouble)
    {
        using Playthrough play = Start(FeatureSwitch.AdEventRegistration);
        // The first registration costs no advert. It is needed so that the next one is the second.
        RegistrationTests.Register(play);
        play.Press("Upcoming");
        MakeTrouble(trouble);
        ZarnEvent contest = RegistrationTests.PutTogether(play);
        Assert.False(play.CanRead("Save line-up"));
        play.Press("Watch an ad");
        // Only an advert that works can be closed and watched again. With NeverLoads the one press
        // has to lead to the saved line-up.
        if (trouble == nameof(AdTrouble.None))
        {
            play.Press("Close");
            play.Sees("The advert stopped");
            play.Press("Watch an ad");
            play.Press("Earn");
        }
        play.Sees("Line-up saved");
        // The message alone proves little, so the event itself must carry a line-up. It is found
        // by its group.
        Assert.Contains(Playthrough.Universe.Events.Events.AvailableEvents.Value, one => one.GroupId == contest.GroupId && one.Lineup is not null);
    }

    [Fact]
    public void At_half_time_an_advert_begins_by_itself_and_brings_adrenaline()
    {
        using Playthrough play = Start(FeatureSwitch.AdHalfTime);
        ZarnEvent contest = WatchUntil(play, () => play.CanRead("Advertisement"));
        // Taken only now, when the advert is on the screen, so that nothing earned earlier in the
        // game is counted.
        int before = Adrenaline;
        play.Press("Close");
        play.Sees("The advert stopped");
        play.Press("Watch an ad");
        play.Press("Earn");
        play.Until(() => Adrenaline == before + 5, "the reward doesn’t come");
        play.Reaches<GameCenterPage>();
        // The game remembers the advert by the key of the single game. The live schedule can still
        // give it, because the player is still watching.
        Assert.True(SeenAds.HasSeenHalfTimeAdForGame(contest.GetLiveSchedule()!.GameKey.Value));
    }

    [Theory]
    [InlineData(nameof(AdTrouble.NeverLoads))]
    [InlineData(nameof(AdTrouble.NeverShows))]
    public void At_half_time_adrenaline_comes_also_without_an_advert(string trouble)
    {
        using Playthrough play = Start(FeatureSwitch.AdHalfTime);
        MakeTrouble(trouble);
        // Has to be read before watching, because here the reward itself is what ends the
        // watching.
        int before = Adrenaline;
        WatchUntil(play, () => Adrenaline == before + 5);
        play.Reaches<GameCenterPage>();
    }

    [Theory]
    [InlineData(nameof(AdTrouble.None))]
    [InlineData(nameof(AdTrouble.NoneThere))]
    [InlineData(nameof(AdTrouble.NeverLoads))]
    public void Adverts_stand_among_events_and_news_and_leave_no_gap(string trouble)
    {
        using Playthrough play = Start(FeatureSwitch.AdBannerUpcomingEvents, FeatureSwitch.AdBannerLeagueNews, FeatureSwitch.AdBannerPlayerNews);
        play.Reaches<UpcomingEventView>();
        // There must be adverts first, so that the trouble has something to take away.
        play.Until(HasAds, "there are no adverts among the events");
        MakeTrouble(trouble);
        play.Press("News");
        play.Run(TimeSpan.FromSeconds(15));
        Assert.Equal(trouble == nameof(AdTrouble.None), HasAds());
        // A place without an advert in it would be a gap. So when there is no advert, the place
        // itself must be gone too.
        Assert.Equal(HasAds(), play.Stage.Root.Find<ImmersiveAd>() is not null);

        // A player from the latest league news is chosen, so that the card's page surely has news
        // among which an advert can stand. First throws if no such player has a card.
        CardValue hero = Playthrough.Universe.Sports.Content.LatestLeagueNews.Value.News.Select(static news => Playthrough.Universe.Store.Cards.GetAnyCardOf(news.ZarnId)).First(static card => card is not null)!;
        Playthrough.Ways.OpenCard(hero, Playthrough.Universe.Events.Events.AvailableEvents.Value[0]);
        CardDetail page = play.Reaches<CardDetail>();
        play.Press("News");
        play.Run(TimeSpan.FromSeconds(15));
        // New articles make the list load its advertisement again.
        play.Until(() => page.Find<ImmersiveAd>() is not null == (trouble == nameof(AdTrouble.None)), "the place among his news is wrong");

        // A place counts only when its label is there, since the place can exist before its advert
        // has come.
        bool HasAds() => play.Stage.Root.FindAll<ImmersiveAd>().Any(static ad => ad.Find<LocalizedText>()?.Text == "Advertisement");
    }

    /// <summary>The player withdraws their consent while an advertisement is on the screen.</summary>
    [Fact]
    public void An_advert_that_is_taken_away_leaves_the_game_as_it_was()
    {
        using Playthrough play = Start(FeatureSwitch.AdDailyAdrenaline);
        Ear ear = new();
        // The ear must be in place before the advert opens, or it would miss the muting.
        play.Stage.Sounds = ear;
        play.Press("Shop");
        play.Press("Watch an ad");
        play.Reaches<PretendedAdPanel>();
        Assert.Contains("MuteAll", ear.Heard());
        // New consent settings take the open advert away without any press on Close.
        Playthrough.Universe.Platform.Agreement.UpdateSettings(new TrackingConsentResult(AnalyticsConsent: true, MarketingConsent: true));
        play.Until(() => !play.IsOpen<PretendedAdPanel>(), "the advert stays");
        Assert.Contains("UnmuteAll", ear.Heard());
        // The interrupted view must not use up the day's advert: a complete one still brings the
        // usual 10.
        int before = Adrenaline;
        play.Press("Watch an ad");
        play.Press("Earn");
        play.Until(() => Adrenaline == before + 10, "the reward doesn’t come");
    }

    /// <summary>If the league's configuration is missing or broken, the built-in one is used.</summary>
    [Theory]
    [InlineData(null)]
    [InlineData("refused")]
    [InlineData("unreadable")]
    public void Adverts_come_whatever_is_said_of_their_units(string? trouble)
    {
        using Playthrough play = Playthrough.Start(
            trouble is null ? null : play => play.Spoil("adunits", trouble),
            new() { [nameof(FeatureSwitch.AdDailyAdrenaline)] = true, [nameof(FeatureSwitch.AdsUseRealAds)] = true });
        // Start isn't used above, because the answer about the units has to be spoiled while the
        // game starts. So ComeIn must be called here.
        play.ComeIn();
        play.Press("Shop");
        play.Press("Watch an ad");
        // That Earn can be pressed is the proof that an advert came. The reward isn't looked at.
        play.Press("Earn");
    }

    [Fact]
    public void Developers_put_adverts_over_the_menu_and_take_them_away()
    {
        using Playthrough play = Start(FeatureSwitch.AdHalfTime);
        MainMenu menu = play.Reaches<MainMenu>();
        AdsManager ads = Playthrough.Universe.Platform.Ads;
        SpawnedAds.SpawnImmersiveAd(menu, ads);
        // Waits for the finished tile, higher than 100 and without lamps, so that the next call
        // removes a complete advert.
        play.Until(() => menu.Find<ImmersiveAd>() is { Height: > 100 } place && !place.FindAll<Lamps>().Any(), "no advert comes");
        // The same call puts the tile there and takes it away, and the tile is gone at once. The
        // half-time offer below may take a while to leave.
        SpawnedAds.SpawnImmersiveAd(menu, ads);
        Assert.Null(menu.Find<ImmersiveAd>());

        SpawnedAds.SpawnHalfTimeAd(menu, ads);
        HalfTimeAdScreen offer = play.Reaches<HalfTimeAdScreen>();
        SpawnedAds.SpawnHalfTimeAd(menu, ads);
        play.Until(() => !offer.Exists, "the offer stays");
    }

    private static ISecondaryStoreManager Inventory => Playthrough.Universe.Store.Inventory;

    /// <summary>
    /// The amount the game knows, not the league's. A reward shows here only when it has reached
    /// the game.
    /// </summary>
    private static int Adrenaline => Inventory.PlayerCurrencies.Value.AdrenalineQuantity;

    /// <summary>Watches a game until a condition is met, at most until half-time.</summary>
    private static ZarnEvent WatchUntil(Playthrough play, Func<bool> hasHappened)
    {
        ZarnEvent contest = WatchingTests.Register(play);
        // Moves the league's clock to kick-off, so that the event is live when the player opens
        // it.
        play.InLeague(league => league.Jump(contest.GetNextGameSchedule()!.GameTimeUTC));
        play.Press("My events");
        WatchingTests.Open(play);
        // The condition is checked before each minute, so nothing runs if it already holds. After
        // twelve minutes in vain the test fails.
        for (int minute = 0; !hasHappened(); minute++)
        {
            Assert.True(minute < 12, "It never happens");
            play.Run(TimeSpan.FromMinutes(1));
        }
        return contest;
    }

    /// <summary>
    /// Turns each switch into a pair such as AdHalfTime and true. The same switch given twice
    /// throws, because the names are keys of a dictionary.
    /// </summary>
    private static Playthrough Start(FeatureSwitch placement, params IEnumerable<FeatureSwitch> others)
    {
        Playthrough play = Playthrough.Start(switches: others.Prepend(placement).ToDictionary(static name => $"{name}", static _ => true));
        play.ComeIn();
        return play;
    }

    /// <summary>Sets the trouble, and removes advertisements that were loaded before.</summary>
    private static void MakeTrouble(string trouble)
    {
        PlatformManagers platform = Playthrough.Universe.Platform;
        // The trouble is set before the restart, so that the adverts loaded afterwards already
        // meet it. An unknown name throws.
        platform.AdsLibrary.Trouble = Enum.Parse<AdTrouble>(trouble);
        platform.Ads.ShutDownNimbrel();
        platform.Ads.InitializeNimbrel();
    }
}
