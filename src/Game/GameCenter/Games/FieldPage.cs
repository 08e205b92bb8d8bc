/*
 * Shows the field of a chosen game and lets the player reach the other live ones by a swipe or the
 * dots. The list of games is fixed when the page is built, and Choose keeps dots, title and strip
 * on the same game.
 */
using Zarn.SceneLoading;
using Zarn.SportsData.Schedules;
using Zarn.UI.Sounds;
using Zarn.UI.Tabs;

namespace Zarn.GameCenter.Games;

/// <summary>The page of a single game's field. A swipe leads to the other live games.</summary>
internal sealed class FieldPage : Page
{
    private const float DotsAbove = 48;

    public override Disturbance Allows => Disturbance.Toast;

    public FieldPage(GameplaySchedule shown, GameCenterServices services)
    {
        // The chosen game is filtered out by key and appended again, so it appears once, even if
        // it is no longer running, and IndexOf can find this very object. The key settles the
        // order of games that start at the same time.
        GameplaySchedule[] games = [.. RunningGames.In(services.Games).Where(game => game.GameKey != shown.GameKey).Append(shown).OrderBy(static game => game.GameTimeUTC).ThenBy(static game => game.GameKey.Value, StringComparer.Ordinal)];
        ScreenBar bar = new(GameTexts.Pairing(shown), Close) { TitleStyle = TextStyle.Lead };
        LiveMusic music = Add(new LiveMusic());
        int first = Array.IndexOf(games, shown);
        PageDots dots = new(games.Length) { Current = first, Active = games.Length > 1 };
        dots.Place = Place.BottomCentre(DotsAbove, dots.Place.Size.X, dots.Place.Size.Y);
        PanelStrip? strip = null;
        strip = new PanelStrip(first, number => new FieldPanel(games[number], services, music))
        {
            Place = Place.Fill(0, ScreenBar.BarHeight, 0, 0),
            Next = side => dots.Current + side is var next && next >= 0 && next < games.Length ? next : null,
            Drawn = Choose,
        };
        dots.Chosen += Choose;
        Children = [bar, strip, dots];
        Follow(services.IsCutOff, isLost => bar.IsCutOff = isLost);

        void Choose(int number)
        {
            // The strip's Next counts from dots.Current, so this is set before the strip shows the
            // game.
            dots.Current = number;
            bar.Title = GameTexts.Pairing(games[number]);
            strip!.Show(number);
        }
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        SceneViewerManager.NotifyOnViewChanged(isVertical: false);
    }

    protected override void OnDisabled()
    {
        // Takes back what OnEnabled announced, so the two calls must stay paired.
        SceneViewerManager.NotifyOnViewChanged(isVertical: true);
        base.OnDisabled();
    }
}
