namespace Zarn.UI.Sounds;

/// <summary>
/// The music of a live game, which rises with what is at stake. The screen adds it once and tells it what it knows, as often as it
/// likes: <c>_music.Tell(quarter: 4, pointsToMedal: 7.5f, inRedZone: true)</c>
/// </summary>
public sealed class LiveMusic() : SceneMusic(NameOf(0))
{
    private const int FinalQuarter = 4;
    private const float NearMedal = 10;

    private static readonly TimeSpan _calm = TimeSpan.FromSeconds(10);

    private int _tension, _heard;
    private TimeSpan? _changed;

    /// <param name="quarter">From 1, 5 in overtime; 0 before the first play, at half-time and after the end.</param>
    /// <param name="pointsToMedal">What the line-up lacks for its next medal; null when there is none.</param>
    /// <param name="inRedZone">Whether one of the player's athletes is there.</param>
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

    /// <summary>Music that changed with every play would only be restless.</summary>
    private void Follow()
    {
        if (_tension == _heard || Time.Real - _changed < _calm)
            return;
        (_heard, _changed) = (_tension, Time.Real);
        Change(NameOf(_tension));
    }
}
