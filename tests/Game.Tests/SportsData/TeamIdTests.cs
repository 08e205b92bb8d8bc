/*
 * Pins how TeamId is read from and written to JSON, and that its numbers follow the order of the
 * codes.
 */
using System.Text.Json;
using Zarn.SportsData;

namespace Zarn.Game.Tests.SportsData;

public sealed class TeamIdTests
{
    /// <summary>
    /// Enum.Parse alone would also take "12" and "ARI,ATL", so the converter has to be stricter. A
    /// bare number is accepted up to 33.
    /// </summary>
    [Theory]
    [InlineData("\"ARI\"", TeamId.ARI)]
    [InlineData("\"JAC\"", TeamId.JAC)]
    [InlineData("\"WAS\"", TeamId.WAS)]
    [InlineData("33", TeamId.WAS)]
    [InlineData("null", TeamId.None)]
    [InlineData("\"was\"", TeamId.None)]
    [InlineData("\"12\"", TeamId.None)]
    [InlineData("\"ARI,ATL\"", TeamId.None)]
    [InlineData("\"LON\"", TeamId.None)]
    [InlineData("34", TeamId.None)]
    public void Only_an_exact_team_code_is_a_team(string json, TeamId expected) =>
        Assert.Equal(expected, JsonSerializer.Deserialize<TeamId>(json));

    [Fact]
    public void Teams_are_numbered_in_the_order_of_their_codes()
    {
        // Skips None, which has the lowest value.
        string[] codes = [.. Enum.GetValues<TeamId>().Skip(1).Select(id => id.ToString())];

        Assert.Equal(33, codes.Length);
        Assert.Equal(codes.Order(StringComparer.Ordinal), codes);
        Assert.Equal("\"JAX\"", JsonSerializer.Serialize((TeamId)16));
    }
}
