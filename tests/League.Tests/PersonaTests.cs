using System.Text.Json.Nodes;

namespace Zarn.League.Tests;

public sealed class PersonaTests
{
    [Fact]
    public async Task A_first_name_that_is_taken_gets_a_number_and_a_change_to_it_is_refused()
    {
        await using TestLeague league = await TestLeague.Start();
        Player first = await league.SignIn(), second = await league.SignIn();
        Reply none = await first.Get(Address(first));
        Assert.Equal((404, 1240005), (none.Status, none.Code));

        Assert.Equal("Fifteenletters1", await Create(first, "Fifteenletters1"));
        Assert.Equal("fifteenletters2", await Create(second, "fifteenletters1"));
        Assert.Equal(7948, (await second.Call("persona/updatePersona", new { Nickname = "fifteenLETTERS1" })).Code);

        JsonNode saved = (await second.Call("persona/updatePersona", new { Object = new { Avatar = "lion" } })).Json;
        Assert.Equal(("fifteenletters2", "lion"), ((string)saved["Nickname"]!, (string)saved["Object"]!["Avatar"]!));
        Assert.Equal("lion", (string)(await second.Heard("PersonaUpdated"))["Content"]!["Obj"]!["Avatar"]!);
        Assert.Equal("lion", (string)(await first.Get(Address(second))).Json["Obj"]!["Avatar"]!);
    }

    [Theory]
    [InlineData("Ab", 7956)]
    [InlineData("SixteenLetters16", 7956)]
    [InlineData("with space", 7956)]
    [InlineData("'; drop table--", 7956)]
    [InlineData("BullSh1t", 7939)]
    [InlineData("Ünal٣", 0)]
    [InlineData("雪だるま", 0)]
    public async Task Names_have_letters_and_digits_of_any_script(string name, int code)
    {
        await using TestLeague league = await TestLeague.Start();
        Reply reply = await (await league.SignIn()).Call("persona/updatePersona", new { Nickname = name });
        Assert.Equal(code, reply.Status == 200 ? 0 : reply.Code);
    }

    private static string Address(Player player) => $"gateway/v1/profiles/{player.ProfileId}/persona?spaceId={Player.Space}";

    private static async Task<string> Create(Player player, string name) =>
        (string)(await player.Send(HttpMethod.Post, Address(player), new { NickName = name })).Json["NickName"]!;
}
