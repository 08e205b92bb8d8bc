using Material.Icons;
using Zarn.GameCenter;
using Zarn.SportsData.Plays;

namespace Zarn.Results.Rankings;

/// <summary>Shows whether a ranking is live, unofficial or official.</summary>
internal sealed class RankingState : Row
{
    private const float IconSize = 32;

    private readonly Icon _ball = new(MaterialIconKind.Football, Palette.TextDiamond2, IconSize);
    private readonly LocalizedText _state = new(TextStyle.Label, Palette.TextDiamond2) { Grow = 1 };
    private readonly LocalizedText _clock = new(TextStyle.Number);
    private readonly LocalizedText _official = new(TextStyle.Small, Palette.TextDiamond3);

    public RankingState()
    {
        Gap = 20;
        Children = [_ball, _state, _clock, _official];
        Clear();
    }

    /// <summary>Shows nothing, because the state is unknown.</summary>
    public void Clear() => Show(default);

    /// <summary>Shows that the ranking is live, with the game's clock. Before the first play there is no clock.</summary>
    public void ShowLive(EventPlayData last)
    {
        int quarter = last.Play.Quarter;
        if (quarter < 1)
            Show(Texts.Games_Live, isLive: true);
        else
            Show(Texts.Ranking_LiveQuarter(quarter < GameTimeCompute.FirstOverTimeQuarter ? GameTexts.QuarterTitle(quarter) : GameTexts.Quarter(quarter)), isLive: true, TextData.Literal(last.GetRemainingTime()));
    }

    /// <summary>Shows that the games are over, but the ranking may still change.</summary>
    public void ShowUnofficial(DateTime? end) => Show(Texts.Ranking_Unofficial, official: end is null ? default : GetTimeLeft(TimeUtils.GetRemainingTime(end.Value)));

    /// <summary>Shows that the ranking is final.</summary>
    public void ShowOfficial() => Show(Texts.Ranking_Official);

    private static TextData GetTimeLeft(TimeSpan left) => left switch
    {
        { Ticks: <= 0 } => default,
        { TotalHours: < 1 } => Texts.Result_OfficialSoon,
        _ => Texts.Result_OfficialInHours(DateLocalizationHelper.GetHoursWithSuffix((int)left.TotalHours)),
    };

    private void Show(TextData state, bool isLive = false, TextData clock = default, TextData official = default)
    {
        (_ball.Active, _clock.Active, _official.Active) = (isLive, !clock.IsNullOrEmpty, !official.IsNullOrEmpty);
        (_state.TextData, _clock.TextData, _official.TextData) = (state, clock, official);
    }
}
