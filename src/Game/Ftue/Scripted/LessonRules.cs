using Zarn.Events.Configuration;

namespace Zarn.Ftue.Scripted;

/// <summary>
/// The league's event settings, but with the lesson's own modifiers and without prizes. They follow the league's, which may arrive during the
/// lesson.
/// </summary>
internal sealed class LessonRules(ILive<EventConfig> league) : LiveView<EventConfig>
{
    private readonly FreeModifierConfig _modifiers = FtueGameConfiguration.ReadModifiers();

    public override EventConfig Value => league.Value with { FreeModifiers = _modifiers, LeaderboardRewards = [] };

    protected override void Begin() => league.Changed += Tell;

    protected override void End() => league.Changed -= Tell;
}
