namespace Zarn.UI.Sounds;

/// <summary>
/// The music of a live game, which gets more intense at exciting moments. The screen adds it once, and reports the state of the game as often as
/// it likes: <c>_music.Tell(quarter: 4, pointsToMedal: 7.5f, inRedZone: true)</c>
/// </summary>
public sealed class LiveMusic() : SceneMusic(NameOf(0))
{
    private const int FinalQuarter = 4;
    private const float NearMedal = 10;

    private static readonly TimeSpan _calm = TimeSpan.FromSeconds(10);

    private int _tension, _heard;
    private TimeSpan? _changed;

    /// <param name="quarter">From 1, 5 in overtime; 0 before the first play, at half-time and after the end.</param>
    /// <param name="pointsToMedal">The points missing for the next medal; null if there is none.</param>
    /// <param name="inRedZone">Whether the team of one of the player's athletes is in the red zone.</param>
    public void Tell(int quarter, float? pointsToMedal, bool inRedZone)
    {
        _tension = quarter == 0 ? 0 : (quarter >= FinalQuarter ? 1 : 0) + (pointsToMedal < NearMedal ? 1 : 0) + (inRedZone ? 1 : 0);
        Follow();
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        Every(TimeSpan.FromSeconds(1), Follow);
    }

    private static string NameOf(int tension) => $"Live_{tension}";

    /// <summary>Changes the music, but not too often: a change at every play would be annoying.</summary>
    private void Follow()
    {
        if (_tension == _heard || Time.Real - _changed < _calm)
            return;
        (_heard, _changed) = (_tension, Time.Real);
        Change(NameOf(_tension));
    }
}
