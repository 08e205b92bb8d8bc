namespace Zarn.App;

/// <summary>Another copy of the game uses the player's data and doesn't answer.</summary>
/// <param name="end">Ends that copy, if the player wants that.</param>
public sealed class GameHangsException(Action end) : IOException("Another game is open and doesn't answer.")
{
    public void End() => end();
}
