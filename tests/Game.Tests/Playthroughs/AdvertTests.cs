using Zarn.Ads;
using Zarn.DevTools.Toolbox.Mocks;
using Zarn.Engine.Input;
using Zarn.Online.Parameters;
using Zarn.Platform.Ads;
using Zarn.Shop.Collection;

namespace Zarn.Game.Tests.Playthroughs;

/// <summary>Adverts wherever the league may want them: each gives what it promises, and none keeps the player from playing.</summary>
public sealed class AdvertTests
{
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void An_advert_in_the_shop_gives_its_reward_once_a_day(bool isGivenByLeague)
    {
        using Playthrough play = Start(FeatureSwitch.AdDailyAdrenaline, isGivenByLeague ? [FeatureSwitch.AdsSSV] : []);
        int before = Adrenaline;
        play.Press("Shop");
        play.Press("Watch an ad");
        play.Sees("Advertisement");
        play.Press("Close");
        play.Sees("The advert stopped");
        Assert.Equal(before, Adrenaline);

        play.Press("Watch an ad");
        play.Press("Earn");
        play.Until(() => Adrenaline == before + 10, "the reward doesn’t come");
        play.Sees("New in");
        play.Run(TimeSpan.FromSeconds(3));
        Assert.False(play.CanRead("Watch an ad"));
        play.InLeague(static league => league.Jump(TimeUtils.ServerTime().AddDays(1)));
        play.Sees("Watch an ad");
    }

    /// <summary>Whoever wanted to watch gets what he was promised, and the screen back.</summary>
    [Theory]
    [InlineData(nameof(AdTrouble.NoneThere))]
    [InlineData(nameof(AdTrouble.NeverLoads))]
    [InlineData(nameof(AdTrouble.NotShown))]
    [InlineData(nameof(AdTrouble.NeverShows))]
    public void An_advert_that_fails_gives_its_reward_all_the_same(string trouble)
    {
        using Playthrough play = Start(FeatureSwitch.AdDailyAdrenaline);
        Playthrough.Universe.Platform.AdsLibrary.Trouble = Enum.Parse<AdTrouble>(trouble);
        // One that has come before is still there.
        Playthrough.Universe.Platform.Ads.ShutDownNimbrel();
        Playthrough.Universe.Platform.Ads.InitializeNimbrel();
        int before = Adrenaline;
        play.Press("Shop");
        play.Press("Watch an ad");
        play.Until(() => Adrenaline == before + 10, "the reward doesn’t come");
        play.Sees("New in");
        play.Press("Collection");
        play.Reaches<PlayerStore>();
    }

    [Fact]
    public void Developers_put_adverts_over_the_menu_and_take_them_away()
    {
        using Playthrough play = Start(FeatureSwitch.AdHalfTime);
        MainMenu menu = play.Reaches<MainMenu>();
        AdsManager ads = Playthrough.Universe.Platform.Ads;
        SpawnedAds.SpawnImmersiveAd(menu, ads);
        play.Until(() => menu.Find<ImmersiveAd>() is { Height: > 100 } place && !place.FindAll<Lamps>().Any(), "no advert comes");
        SpawnedAds.SpawnImmersiveAd(menu, ads);
        Assert.Null(menu.Find<ImmersiveAd>());

        SpawnedAds.SpawnHalfTimeAd(menu, ads);
        HalfTimeAdScreen offer = play.Reaches<HalfTimeAdScreen>();
        SpawnedAds.SpawnHalfTimeAd(menu, ads);
        play.Until(() => !offer.Exists, "the offer stays");
    }

    private static int Adrenaline => Playthrough.Universe.Store.Inventory.PlayerCurrencies.Value.AdrenalineQuantity;

    private static Playthrough Start(FeatureSwitch placement, params IEnumerable<FeatureSwitch> others)
    {
        Playthrough play = Playthrough.Start(switches: others.Prepend(placement).ToDictionary(static name => $"{name}", static _ => true));
        play.ComeIn();
        return play;
    }
}
