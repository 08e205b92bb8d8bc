/*
 * Reads the content folder once into a shared LeagueWorld and checks that its teams and athletes
 * form complete squads without mix-ups, and that making athletes from a seed is repeatable.
 */
using Zarn.League.World;

namespace Zarn.League.Tests.World;

public sealed class LeagueWorldTests
{
    private static readonly LeagueWorld _world = LeagueWorld.Read(Path.Combine(AppContext.BaseDirectory, "content"));

    [Fact]
    public void Every_team_can_field_a_team()
    {
        Assert.Equal(32, _world.Teams.Count);
        foreach (Team team in _world.Teams)
        {
            Athlete[] squad = [.. _world.Squad(team.Code)];
            Assert.Equal(14, squad.Count(athlete => athlete.HasCards));
            Assert.Equal(14, squad.Count(athlete => !athlete.HasCards));
            // These minimums add up to 25 of the squad's 28 athletes, so three places are open to
            // any position.
            foreach ((Position position, int least) in new[]
            {
                (Position.QB, 2), (Position.RB, 3), (Position.WR, 5), (Position.TE, 2), (Position.K, 1), (Position.DE, 2),
                (Position.LB, 3), (Position.CB, 2), (Position.S, 2), (Position.P, 1), (Position.KR, 1), (Position.PR, 1),
            })
                Assert.True(squad.Count(athlete => athlete.Position == position) >= least, $"{team.Code} {position}");
        }
    }

    [Fact]
    public void No_two_athletes_share_a_name_or_a_number_in_their_team()
    {
        // Ids and full names are unique in the whole league, while numbers and last names may
        // return in another team.
        Assert.Distinct(_world.Athletes.Select(athlete => athlete.ZarnId));
        Assert.Distinct(_world.Athletes.Select(athlete => athlete.Name));
        foreach (Team team in _world.Teams)
        {
            Assert.Distinct(_world.Squad(team.Code).Select(athlete => athlete.Number));
            Assert.Distinct(_world.Squad(team.Code).Select(athlete => athlete.LastName));
        }
    }

    /// <summary>
    /// Two separate makers start from seed 7, so anything drawn from the clock or an unseeded
    /// source would make the results differ.
    /// </summary>
    [Fact]
    public void The_same_seed_makes_the_same_athletes() =>
        Assert.Equal(new AthleteMaker(7).Make(_world.Teams), new AthleteMaker(7).Make(_world.Teams));
}
