using Zarn.Store;
using Zarn.Store.Rewards;

namespace Zarn.Results.Levels;

/// <summary>The list of all levels with their XP and rewards, the highest on top. At first it shows the player's next level.</summary>
public sealed class ManagerProgressionLadder : Element
{
    private readonly Func<IEnumerable<SecondaryStoreItem>, IReadOnlyList<Prize>> _findPrizes;
    private readonly RowList _steps;
    private IReadOnlyList<BattlepassManagerLevel> _levels = [];
    private uint _reached;

    /// <param name="levels">Knows the player's progress.</param>
    /// <param name="findPrizes">Turns the items of a reward into prizes that can be shown.</param>
    public ManagerProgressionLadder(IManagerLevelManager levels, Func<IEnumerable<SecondaryStoreItem>, IReadOnlyList<Prize>> findPrizes)
    {
        _findPrizes = findPrizes;
        _steps = new RowList
        {
            Place = Place.Fill(),
            BottomPadding = 56,
            Make = static _ => new LadderStep(),
            Fill = (step, row) => Fill((LadderStep)step, _levels[row]),
            HeightOf = static (_, _) => LadderStep.StepHeight,
        };
        Place = Place.Fill();
        Fetched<ManagerProgression> progression = new(levels.GetSeasonProgression, Show) { Content = new Element { Place = Place.Fill(), Children = [_steps, new CutRows(_steps, atTop: true)] } };
        Children = [progression];
        Follow(levels.Progression, known =>
        {
            if (known is null)
                return;
            Show(known);
            progression.ShowKnown(true);
        });
    }

    private void Show(ManagerProgression progression)
    {
        // Without the first level, because all players begin on it.
        (_levels, _reached) = ([.. progression.Levels.ManagerLevels.Skip(1).Reverse()], progression.CurrentLevel);
        if (_steps.Count == _levels.Count)
        {
            _steps.Refresh();
            return;
        }
        _steps.Count = _levels.Count;
        _steps.JumpTo(Math.Max(0, _levels.Count - (int)_reached));
    }

    private void Fill(LadderStep step, BattlepassManagerLevel level)
    {
        StepState state = level.Level <= _reached ? StepState.Reached : level.Level == _reached + 1 ? StepState.Next : StepState.Ahead;
        step.Show((int)level.Level, level.XPNeededTotal, state, PrizeRewards.Show(_findPrizes(level.LevelRewards)), isLastLevel: level == _levels[0]);
    }
}
