using Zarn.League.Football;
using Zarn.League.World;

namespace Zarn.League.Rivals;

/// <summary>Another manager, played by the league. All he does follows from his number and the league's seed.</summary>
/// <param name="Skill">From 0 for a manager who knows nothing of the athletes to 1 for one who knows every athlete\'s form.</param>
internal sealed record Rival(int Number, Guid ProfileId, double Skill)
{
    public const int Count = 3_000;

    private const int HighestFirstLevel = 48;

    public static readonly Rival[] All = [.. Enumerable.Range(0, Count).Select(Make)];

    private static readonly Dictionary<Guid, Rival> _byProfile = All.ToDictionary(rival => rival.ProfileId);

    /// <summary>The manager level with which the rival enters a new league. <see cref="RivalCareer.Level"/> is today's.</summary>
    public int FirstLevel => 1 + (int)(Skill * HighestFirstLevel);

    public static Rival? Of(Guid profile) => _byProfile.GetValueOrDefault(profile);

    private static Rival Make(int number)
    {
        string name = $"manager {number}";
        var dice = new Dice(Dice.Seed(0, name));
        // The mean of two rolls, so that most are near the middle.
        return new Rival(number, NamedId.Of(name), (dice.Roll() + dice.Roll()) / 2);
    }
}
