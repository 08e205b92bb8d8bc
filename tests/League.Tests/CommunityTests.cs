/*
 * These tests read the news feed as a client does and check its texts, paging and pictures. Page
 * fetches up to ten posts in a given language, and Pictures repeats that until enough pictures are
 * attached. Pencil takes the place of the real studio and returns short texts that name the kind
 * of picture, so a download can be recognised. One theory needs no league and checks how the
 * course of a game is classified and whether texts exist for it.
 */
using System.Text;
using System.Text.Json.Nodes;
using Zarn.League.Community;
using Zarn.League.World;

namespace Zarn.League.Tests;

public sealed class CommunityTests
{
    [Fact]
    public async Task The_feed_follows_the_season_in_the_readers_language()
    {
        await using TestLeague league = await TestLeague.Start();
        Player player = await league.SignIn();
        JsonArray first = (await Page(player, "0", "fr-FR"))["News"]!.AsArray();
        Assert.Equal(3, first.Count);
        Assert.StartsWith("Une nouvelle saison", (string)first.Single(post => (string)post!["Obj"]!["LinkType"]! == "KTZ")!["Localization"]!["Content"]!, StringComparison.Ordinal);
        JsonNode place = first.Single(post => (string)post!["Obj"]!["LinkType"]! == "JoinAClub")!["Obj"]!;
        JsonNode clan = (await player.Backend("clans", $"clans/{place["ClanId"]}")).Json;
        Assert.Equal((string)place["Author"]!, (string)clan["Name"]!);
        // The advertised club has somebody in it and still a free place among ten.
        Assert.InRange(clan["Members"]!.AsArray().Count, 1, 9);

        // A week later there are posts about its results, about who was best, and about the next games.
        await league.Server.Jump(new DateTime(2025, 9, 9, 12, 0, 0, DateTimeKind.Utc));
        await league.Server.CatchUp();
        JsonNode page = await Page(player, "0", "en-US");
        int total = (int)page["Pagination"]!["Total"]!;
        // At most 20 posts, so that two pages of ten hold them all and the checks below see the
        // whole feed.
        Assert.InRange(total, 10, 20);
        Assert.Equal(10, page["News"]!.AsArray().Count);
        // Page puts the offset into the address as it is, so this text asks for the second page
        // and adds a tags parameter too.
        JsonArray rest = (await Page(player, "10&tags=x", "en-US"))["News"]!.AsArray();
        string[] all = [.. page["News"]!.AsArray().Concat(rest).Select(post => (string)post!["Localization"]!["Content"]!)];
        Assert.Distinct(all);
        Assert.Single(all, text => text.Contains("more than anybody else this week", StringComparison.Ordinal));
        // A brace left in a text would be a placeholder that nobody filled in.
        Assert.All(all, text => Assert.DoesNotContain('{', text));
    }

    /// <summary>
    /// The numbers are the winner's lead after each quarter, negative when behind. In "late lead"
    /// he trails by 1 after three quarters and wins by 8. A fifth number is overtime: level at 0
    /// after four quarters, won by 3.
    /// </summary>
    [Theory]
    [InlineData("late lead", -3, -3, -1, 8)]
    [InlineData("late tie", 7, 0, 0, 3)]
    [InlineData("late chase", 7, 14, 9, 8)]
    [InlineData("one score", 0, -7, 3, 8)]
    [InlineData("comeback", 3, -1, 10, 9)]
    [InlineData("last quarter", 0, 10, 8, 9)]
    [InlineData("half-time", 0, 9, 9, 20)]
    [InlineData("third quarter", 14, 8, 9, 9)]
    [InlineData("overtime", 0, 9, 9, 0, 3)]
    public void What_is_said_of_a_game_is_true_of_its_quarters_in_five_languages(string kind, params int[] leads)
    {
        Assert.Equal(kind, Endings.Of(leads));
        JsonObject texts = JsonNode.Parse(File.ReadAllText(Path.Combine(AppContext.BaseDirectory, "content", "posts.json")))![kind]!.AsObject();
        // The comparison includes the order, so posts.json must list the languages of each kind in
        // just this sequence.
        Assert.Equal(["en", "fr", "de", "es", "pt"], texts.Select(text => text.Key));
    }

    [Fact]
    public async Task Posts_get_their_pictures_when_somebody_draws_them()
    {
        await using TestLeague league = await TestLeague.Start(options => options with { Studio = new Pencil() });
        Player player = await league.SignIn();
        await league.Server.Jump(new DateTime(2025, 9, 5, 12, 0, 0, DateTimeKind.Utc));
        await league.Server.CatchUp();
        JsonNode[] placements = await Pictures(player, 6);
        // Sorted by name, because the order of the posts doesn't matter here.
        Assert.Equal(["Avatar", "Avatar", "Avatar", "Avatar", "Image", "Video"], placements.Select(one => (string)one["Name"]!).Order());
        using var http = new HttpClient();
        // Pencil starts each file with the name of its kind, so the beginning of the download
        // proves that the address leads to the right picture.
        foreach (JsonNode one in placements)
            Assert.StartsWith($"{one["Name"]}", await http.GetStringAsync($"{league.Server.Address}cdn/{Player.Space}/{one["MediaURL"]}"), StringComparison.Ordinal);

        // The pictures of old posts are deleted, and then the posts no longer name them.
        string film = (string)placements.Single(static one => (string)one["Name"]! == "Video")["MediaURL"]!;
        // The MediaURL is also the file's path below the data folder.
        File.Delete(Path.Combine(league.Options.Data, film));
        Assert.Equal(placements.Length - 1, (await Pictures(player, 1)).Length);
    }

    [Fact]
    public async Task A_picture_that_cannot_be_drawn_does_not_stop_the_others()
    {
        // The first author's picture fails with an exception, and the later ones must still
        // arrive.
        await using TestLeague league = await TestLeague.Start(options => options with { Studio = new Pencil(breaks: 1) });
        Player player = await league.SignIn();
        Assert.NotEmpty(await Pictures(player, 1));
    }

    /// <summary>Waits until the newest posts have at least this many pictures, and returns them.</summary>
    private static async Task<JsonNode[]> Pictures(Player player, int least)
    {
        // Posts can be listed before their pictures are ready, so this asks again every 20
        // milliseconds of real time; the league's clock isn't moved.
        while (true)
        {
            JsonNode[] placements = [.. (await Page(player, "0", "en-US"))["News"]!.AsArray().SelectMany(post => post!["Placements"]!.AsArray()).OfType<JsonNode>()];
            if (placements.Length >= least)
                return placements;
            await Task.Delay(20);
        }
    }

    private static async Task<JsonNode> Page(Player player, string offset, string locale) => (await player.Send(
        HttpMethod.Get, $"gateway/v2/profiles/{player.ProfileId}/news?spaceId={Player.Space}&limit=10&offset={offset}", null, locale: locale)).Json;

    /// <summary>Describes what it should draw instead of drawing it.</summary>
    private sealed class Pencil(int breaks = 0) : IStudio
    {
        /// <summary>
        /// Counts down with each call: with 1 the first call throws and the second finds 0 and
        /// draws. With the default of 0 it never throws.
        /// </summary>
        public byte[] Author(string picture, string color) =>
            breaks-- > 0 ? throw new InsufficientMemoryException() : Encoding.UTF8.GetBytes($"Avatar {picture} {color}");

        public byte[] Cards(Card left, Card middle, Card right) => Encoding.UTF8.GetBytes($"Image {left.Name} {middle.Name} {right.Name}");

        public (byte[] Picture, byte[]? Film) Game(GameCourse game) => ("Image"u8.ToArray(), Encoding.UTF8.GetBytes($"Video {game.Quarters.Count}"));
    }
}
