namespace Zarn.Game.Tests.Playthroughs;

/// <summary>A short game of the restless player. The README tells how to let him play longer.</summary>
public sealed class RestlessTests
{
    [Fact]
    public void The_game_shows_what_the_league_has_whatever_is_pressed() => RestlessPlayer.Play(seed: 1, sessions: 2);
}
