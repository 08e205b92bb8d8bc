using Zarn.Engine;
using Zarn.Engine.Text;
using Zarn.SportsData.Schedules;
using Zarn.UI;
using Zarn.UI.Tabs;

namespace Zarn.GameCenter.Games;

/// <summary>A game with nothing beside it. A swipe leads to the others that are on.</summary>
internal sealed class FieldPage : Page
{
    private const float DotsAbove = 48;

    private readonly GameCenterServices _services;
    private readonly IReadOnlyList<GameplaySchedule> _games;
    private readonly ScreenBar _bar;

    public FieldPage(GameplaySchedule shown, GameCenterServices services)
    {
        _services = services;
        _games = [.. RunningGames.Running().Where(game => game.GameKey != shown.GameKey).Append(shown).OrderBy(static game => game.GameTimeUTC).ThenBy(static game => game.GameKey.Value, StringComparer.Ordinal)];
        _bar = new ScreenBar(GameTexts.Pairing(shown), Close) { TitleStyle = TextStyle.Lead };
        LiveMusic music = Add(new LiveMusic());
        int first = _games.ToList().IndexOf(shown);
        PageDots dots = new(_games.Count) { Current = first, Active = _games.Count > 1 };
        dots.Place = dots.Place with { AnchorMin = new(0.5f, 1), AnchorMax = new(0.5f, 1), Pivot = new(0.5f, 1), Position = new(0, -DotsAbove) };
        PanelStrip? strip = null;
        strip = new PanelStrip(first, number => new FieldPanel(_games[number], _services, music))
        {
            Place = Place.Fill(0, ScreenBar.BarHeight, 0, 0),
            Next = side => dots.Current + side is var next && next >= 0 && next < _games.Count ? next : null,
            Drawn = Choose,
        };
        dots.Chosen += Choose;
        Children = [_bar, strip, dots];
        Follow(services.IsCutOff, isLost => _bar.IsCutOff = isLost);

        void Choose(int number)
        {
            dots.Current = number;
            _bar.Title = GameTexts.Pairing(_games[number]);
            strip!.Show(number);
        }
    }
}
