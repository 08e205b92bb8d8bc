namespace Zarn.Game.Tests.Playthroughs;

/// <summary>A short game of the restless player. The README tells how to let him play longer.</summary>
public sealed class RestlessTests
{
    [Fact]
    public void Whatever_is_pressed_the_game_goes_on_and_shows_what_the_league_has() => RestlessPlayer.Play(seed: 1, sessions: 2);
}
