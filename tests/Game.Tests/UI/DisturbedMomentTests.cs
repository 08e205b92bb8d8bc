/*
 * Plays a moment of the user interface twice, once untouched and once with the window, language
 * and colours changed and changed back in its middle, and requires the same final picture from
 * both. Every run gets a fresh player, begins the moment through its entry in the table, waits,
 * disturbs and waits out the rest. A further run empties the stage halfway, and passes if nothing
 * goes wrong until the end.
 */
using SkiaSharp;
using Zarn.GameCenter;
using Zarn.SportsData;
using Zarn.Store;
using Zarn.Store.Currencies;
using Zarn.Store.Rewards;
using Zarn.UI.Cards;
using Zarn.UI.Football;
using Zarn.UI.Lineups;
using Zarn.UI.Moments;
using Zarn.UI.Overlays;
using Zarn.UI.Pennants;

namespace Zarn.Game.Tests.UI;

/// <summary>Moments in the middle of which the player changes the window, the language or the colours, or leaves.</summary>
public sealed class DisturbedMomentTests
{
    /// <summary>
    /// Has to be less than the seconds of every moment, because the rest is waited out afterwards:
    /// the shortest lasts 1 second, which leaves 0.8.
    /// </summary>
    private const double Middle = 0.2;

    /// <summary>Begins each moment, and says after how many seconds nothing moves any more.</summary>
    private static readonly Dictionary<string, (double Seconds, Action<Player> Begin)> _moments = new()
    {
        ["line-up saved"] = (1, static _ => new Toast(Texts.Registration_Saved) { Stays = true, Scene = new SavedLineupScene([.. CardExamples.All.Take(5)]) }.Show()),
        ["kick-off"] = (1, static _ => new Toast(Texts.Notification_GameLiveNowTitle) { Stays = true, Scene = new KickoffScene(Look(TeamId.GB), Look(TeamId.NYJ)) }.Show()),
        ["coach"] = (1.5, static player => Watch(player, GameExample.SecondQuarter()).CallCoach()),
        ["several games"] = (1, OpenSeveralGames),
        ["winner"] = (2, static player => player.Show(new ClosingSplash((Look(TeamId.NYJ), 17), (Look(TeamId.GB), 27), Texts.Popup_Ok)).Play()),
        ["chest"] = (2.8, EmptyChest),
    };

    public static TheoryData<string> Moments => [.. _moments.Keys];

    [Theory]
    [MemberData(nameof(Moments))]
    public void A_moment_ends_as_it_would_have_without_the_disturbance(string moment)
    {
        using SKBitmap expected = Play(static _ => { }), seen = Play(static player =>
        {
            player.Resize(1706, 960);
            LocalizationDB.SetTextLanguage(LanguageID.German);
            ColorPalettes.ToggleColorPalette();
            // Lets the moment go on in the changed state before it is changed back. The disturbed
            // run thus lasts 0.06 seconds longer, which does no harm to the comparison only if
            // nothing moves at its end.
            player.Wait(0.06);
            // The end state must equal that of the untouched run, in size, language and palette,
            // or the pictures could not match.
            player.Resize(540, 960);
            LocalizationDB.SetTextLanguage(LanguageID.English);
            ColorPalettes.ToggleColorPalette();
        });
        Assert.Equal(expected.Bytes, seen.Bytes);

        // Errors would fail the test.
        using SKBitmap left = Play(static player => player.Stage.Root.Children.Clear());

        SKBitmap Play(Action<Player> disturb)
        {
            using Player player = new();
            (double seconds, Action<Player> begin) = _moments[moment];
            begin(player);
            player.Wait(Middle);
            disturb(player);
            player.Wait(seconds - Middle);
            return player.Look();
        }
    }

    /// <summary>
    /// Returns the example so that a moment can be started on it once its page has had half a
    /// second to appear.
    /// </summary>
    private static GameExample Watch(Player player, GameExample example)
    {
        player.Show(new GameCenterPage(example.Event, example.Services));
        player.Wait(0.5);
        return example;
    }

    private static TeamLook Look(TeamId team) => TeamsDatas.GetTeamDataById(team)!.Look;

    private static void OpenSeveralGames(Player player)
    {
        Watch(player, new GameExample((TeamId.GB, TeamId.NYJ), (TeamId.SF, TeamId.KC), (TeamId.PHI, TeamId.DAL)));
        // Calls the handler directly, without a pointer press at its place.
        player.Stage.Root.Find<PressToEnd>()!.Tapped!();
    }

    private static void EmptyChest(Player player)
    {
        Purse purse = new();
        purse.Give(StoreExamples.Currencies);
        ChestGiver giver = new(new PennantLook("ghost", Color.White), "Night Shift", []);
        player.Show(new CurrencyObtainedScreen(purse, new CurrencyReward(CurrencyType.MainCurrency, 400) { Giver = giver }));
    }
}
