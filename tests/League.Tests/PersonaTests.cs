/*
 * Checks the names, pictures and levels that players and rival managers show to each other. Most
 * tests start a league of their own and let one client change a persona while another reads it,
 * because the owner and the others may get different answers. A rival's level is first computed
 * from the time alone and then compared in a running league, across the leaderboard, the persona
 * and the stats. The last test needs no league and examines ShortText directly.
 */
using System.Text.Json.Nodes;
using Zarn.League.Hosting;
using Zarn.League.Rivals;
using Zarn.League.Tests.Events;

namespace Zarn.League.Tests;

public sealed class PersonaTests
{
    [Fact]
    public async Task A_first_name_that_is_taken_gets_a_number_and_a_change_to_it_is_refused()
    {
        await using TestLeague league = await TestLeague.Start();
        Player first = await league.SignIn(), second = await league.SignIn();
        // A profile has no persona until one is created, so reading it is a 404 with a code and
        // not an empty answer.
        Reply none = await first.Get(Address(first));
        Assert.Equal((404, 1240005), (none.Status, none.Code));

        Assert.Equal("Fifteenletters1", await Create(first, "Fifteenletters1"));
        // Case doesn't make a name different. The wanted name already has 15 characters and 16 are
        // too many, so the number can't simply be appended: the final 1 becomes a 2.
        Assert.Equal("fifteenletters2", await Create(second, "fifteenletters1"));
        Assert.Equal(7948, (await second.Call("persona/updatePersona", new { Nickname = "fifteenLETTERS1" })).Code);

        // Who looks for a name finds nobody who once had it.
        await first.Call("persona/updatePersona", new { Nickname = "Tilda" });
        Assert.Empty((await second.Call("persona/searchPersona", """{"Filter":{"Nicknames":["Fifteenletters1"]}}""")).Json["Personas"]!.AsArray());

        // Only the object is sent, and the nickname must survive that. The picture then has to
        // arrive in the player's own notification and in what another player reads, where the
        // member is called Obj instead of Object.
        JsonNode saved = (await second.Call("persona/updatePersona", new { Object = new { Avatar = "lion" } })).Json;
        Assert.Equal(("fifteenletters2", "lion"), ((string)saved["Nickname"]!, (string)saved["Object"]!["Avatar"]!));
        Assert.Equal("lion", (string)(await second.Heard("PersonaUpdated"))["Content"]!["Obj"]!["Avatar"]!);
        Assert.Equal("lion", (string)(await first.Get(Address(second))).Json["Obj"]!["Avatar"]!);
    }

    /// <summary>
    /// The code 0 stands for an accepted name. Two characters are too few and sixteen too many, and
    /// spaces and punctuation are refused. U+3164 is a letter by its Unicode category but shows
    /// nothing, so a test for letters alone would let it through.
    /// </summary>
    [Theory]
    [InlineData("Ab", 7956)]
    [InlineData("SixteenLetters16", 7956)]
    [InlineData("with space", 7956)]
    [InlineData("'; drop table--", 7956)]
    [InlineData("\u3164\u3164\u3164", 7956)]
    [InlineData("BullSh1t", 7939)]
    [InlineData("Ünal٣", 0)]
    [InlineData("雪だるま", 0)]
    public async Task Names_have_letters_and_digits_of_any_script(string name, int code)
    {
        await using TestLeague league = await TestLeague.Start();
        Reply reply = await (await league.SignIn()).Call("persona/updatePersona", new { Nickname = name });
        // Code is read only after a refusal, because it throws when the answer has no code in it.
        Assert.Equal(code, reply.Status == 200 ? 0 : reply.Code);
    }

    [Fact]
    public async Task Others_see_a_picture_and_the_level_that_a_player_has()
    {
        await using TestLeague league = await TestLeague.Start(options => options with { Store = EventStore.Content });
        Player player = await league.SignIn(), other = await league.SignIn();
        await Create(player, "Marisol");
        // One object for each rule: a picture's name that is too long at 61 characters, one with
        // an invisible zero-width space, and a background that is a word instead of a hexadecimal
        // colour.
        foreach (object wrong in new object[] { new { Avatar = new string('x', 61) }, new { Avatar = "a\u200Bb" }, new { AvatarBackground = "red" } })
            Assert.Equal(400, (await player.Call("persona/updatePersona", new { Object = wrong })).Status);
        await player.Call("persona/updatePersona", new { Object = new { ManagerLevel = 99 } });
        // The level that a client sends is shown to that player alone. Others get the one that
        // follows from his experience, which rises to 2 once he holds exactly the experience of
        // the first entry in the store's levels.
        Assert.Equal((99, 1), (await Level(player), await Level(other)));
        await league.Server.Service<Storage.Database>().Write(db => league.Server.Service<Store.Inventory>()
            .Change(db, player.ProfileId, league.Server.Service<Levels.ManagerLevels>().Experience, EventStore.Content.Levels[0].Experience));
        Assert.Equal((99, 2), (await Level(player), await Level(other)));

        async Task<int> Level(Player reader) => (int)(await reader.Get(Address(player))).Json["Obj"]!["ManagerLevel"]!;
    }

    [Fact]
    public async Task Other_managers_rise_with_every_season_and_are_on_the_same_level_everywhere()
    {
        DateTime opening = new(2025, 9, 2, 0, 0, 0, DateTimeKind.Utc);
        int[] before = Levels(opening);
        Assert.Equal(Rival.All.Select(rival => rival.FirstLevel), before);
        // Week 120 is in December 2027, so the steps cross season breaks as well. From one week to
        // the next a level may stay or rise by one, but never fall.
        foreach (int week in Enumerable.Range(1, 120))
        {
            int[] after = Levels(opening.AddDays(7 * week));
            Assert.All(before.Zip(after), level => Assert.InRange(level.Second - level.First, 0, 1));
            before = after;
        }
        // The rival's number is used as an index, which works only while the numbers follow the
        // order of Rival.All.
        Assert.InRange(before[Rival.All.MinBy(rival => rival.Skill)!.Number], 9, 11);

        await using TestLeague league = await TestLeague.Start();
        Player player = await league.SignIn();
        // A Sunday's early games of the twelfth week are on.
        await league.Server.Jump(opening.AddDays((7 * 11) + 5).AddHours(18));
        // The jump adds 82 days and 18 hours, which gives Sunday 23 November at 18:00 UTC. That is
        // 13:00 in New York, where summer time has ended by then.
        await league.Server.CatchUp();
        await player.SignIn();
        JsonNode game = (await player.Events(week: 12))[0];
        JsonArray leaders = (await player.Backend("leaderboard", $"events/{game.Id()}/positions?start=0&end=5", version: 3)).Json["Positions"]!.AsArray();
        Assert.NotEmpty(leaders);
        foreach (JsonNode? row in leaders)
        {
            // The player has entered no event, so each row must belong to a rival.
            var rival = Rival.Of((Guid)row!["PlayerId"]!)!;
            int level = (int)row["ManagerLevel"]!;
            Assert.InRange(level - rival.FirstLevel, 1, 4);
            Assert.Equal(level, (int)(await player.Get($"gateway/v1/profiles/{rival.ProfileId}/persona?spaceId={Player.Space}")).Json["Obj"]!["ManagerLevel"]!);
            // The stats carry the level as text, while the leaderboard and the persona have it as
            // a number.
            Assert.Equal($"{level}", (string)(await player.Get($"gateway/v1/profiles/{rival.ProfileId}/stats?spaceId={Player.Space}")).Json["Stats"]!["LastManagerLevel"]!["Value"]!);
        }

        static int[] Levels(DateTime now) => [.. Rival.All.Select(rival => RivalCareer.Level(rival, now))];
    }

    /// <summary>Joiners are invisible too, but are allowed between emoji or letters, because they change how those look.</summary>
    [Theory]
    [InlineData("The \U0001F469\u200D\u2764\uFE0F\u200D\U0001F469", true)]
    [InlineData("\U0001F3F4\U000E0067\U000E0062\U000E0065\U000E006E\U000E0067\U000E007F", true)]
    [InlineData("\u0645\u06CC\u200C\u062E\u0648\u0627\u0647\u0645", true)]
    [InlineData("Ten\u200D", false)]
    [InlineData("\u200CTen", false)]
    [InlineData("The\u00ADTen", false)]
    [InlineData("Ten\u3164", false)]
    [InlineData("T\u202Een", false)]
    [InlineData("The\nTen", false)]
    public void Names_are_good_when_all_of_them_can_be_seen(string name, bool isGood)
    {
        Assert.Equal(isGood, ShortText.IsGood(name, 60));
        // The limit counts UTF-16 units and not visible characters. The flag is a single picture
        // but has 14 units, so a limit of 13 must refuse it.
        Assert.False(ShortText.IsGood(name, name.Length - 1));
    }

    private static string Address(Player player) => $"gateway/v1/profiles/{player.ProfileId}/persona?spaceId={Player.Space}";

    /// <summary>
    /// Returns the name that the league gave, which can differ from the wanted one. A refusal
    /// throws when Json is read.
    /// </summary>
    private static async Task<string> Create(Player player, string name) =>
        (string)(await player.Send(HttpMethod.Post, Address(player), new { NickName = name })).Json["NickName"]!;
}
