/*
 * These tests cover sanctions and reports. Sanctions are imposed and lifted directly on the
 * server, while their effect is checked through the player's own requests and the notifications
 * that reach him. MayWrite asks the server afresh each time, so it shows the state at the league's
 * present time.
 */
using System.Text.Json.Nodes;

namespace Zarn.League.Tests;

public sealed class ConductTests
{
    /// <summary>
    /// The privilege to write in chat. Punish takes it away under this id and MayWrite asks for the
    /// same one.
    /// </summary>
    private static readonly Guid _writeInChat = new("6041651c-43a1-4a44-83a2-11e4cd039bd9");

    [Fact]
    public async Task A_sanction_takes_its_privilege_until_it_ends_or_is_lifted()
    {
        await using TestLeague league = await TestLeague.Start();
        Player player = await league.SignIn();
        Assert.True(await MayWrite(player));

        await league.Server.Punish(player.ProfileId, "Insults", "Not here.", TimeSpan.FromHours(2), _writeInChat);
        Assert.Equal("Insults", (string)(await player.Heard("SANCTIONS2_SANCTION"))["BehaviorName"]!);
        Assert.False(await MayWrite(player));
        JsonNode told = (await player.Get($"gateway/v2/profiles/{player.ProfileId}/sanctions")).Json["Sanctions"]![0]!;
        Assert.Equal(1, (int)told["Privileges"]![0]!);

        // Three hours are more than the two of the sanction. The privilege is back as soon as the
        // clock has passed the end, even before the notification.
        await league.Server.Jump(league.Server.Now.AddHours(3));
        Assert.True(await MayWrite(player));
        // One more minute on the clock, and the player is told of the expiry.
        league.Time!.Advance(TimeSpan.FromMinutes(1));
        await player.Awaits("SANCTIONS2_EXPIRATION");

        // Null gives the sanction no end, so only Forgive can lift it, by the id that Punish
        // returns.
        Guid second = await league.Server.Punish(player.ProfileId, "Insults", "Still not.", null, _writeInChat);
        await league.Server.Forgive(player.ProfileId, second);
        await player.Heard("SANCTIONS2_LIFT");
        Assert.True(await MayWrite(player));
    }

    [Fact]
    public async Task A_player_who_may_not_change_the_name_is_refused_on_every_route()
    {
        await using TestLeague league = await TestLeague.Start();
        Player player = await league.SignIn();
        string address = $"gateway/v1/profiles/{player.ProfileId}/persona";
        // The change works before the sanction, so the 403 below comes from the sanction and not
        // from a wrong request.
        Assert.Equal(200, (await player.Send(HttpMethod.Post, address, new { NickName = "Tilda" })).Status);
        await league.Server.Punish(player.ProfileId, "Offensive name", "", null, new Guid("dcb789a4-d2d8-4d16-b394-0310572aee7f"));
        Assert.Equal(403, (await player.Call("persona/updatePersona", new { Nickname = "Matilda" })).Status);
        Assert.Equal(403, (await player.Send(HttpMethod.Post, address, new { NickName = "Matilda" })).Status);
        // The sanction covers only the name: the route that was just refused still accepts other
        // fields of the persona.
        Assert.Equal(200, (await player.Call("persona/updatePersona", new { Object = new { ManagerLevel = 7 } })).Status);
    }

    [Fact]
    public async Task Players_are_reported_but_only_real_ones()
    {
        await using TestLeague league = await TestLeague.Start();
        Player player = await league.SignIn(), other = await league.SignIn();
        Assert.Equal(200, (await Report(other.ProfileId, "His name!")).Status);
        // An id that belongs to no player gives 404, and a reason of 4001 characters gives 400
        // even for a real player.
        Assert.Equal(404, (await Report(Guid.NewGuid(), "")).Status);
        Assert.Equal(400, (await Report(other.ProfileId, new string('!', 4001))).Status);

        Task<Reply> Report(Guid profile, string reason) => player.Call("playerReports/createPlayerReport",
            new { Report = new { CategoryId = Guid.NewGuid(), Reason = reason }, ProfileId = profile });
    }

    private static async Task<bool> MayWrite(Player player) =>
        (bool)(await player.Call("playerPrivilegesNext/requestPlayerPrivileges", new { PrivilegeIds = new[] { _writeInChat } }))
            .Json["Privileges"]![$"{_writeInChat}"]!["IsGranted"]!;
}
