/*
 * Checks that an invite link generator passes an answer only to its latest request, and passes it
 * once. A fake library keeps the data and callbacks of the last call it got, and the test plays
 * the library's answers through them by hand. The order is what matters: two requests are made
 * before the first answer comes.
 */
using Zarn.DevTools.Toolbox.Attribution;
using Zarn.Platform.Attribution;

namespace Zarn.DevTools.Tests.Toolbox;

public sealed class InviteLinkTests
{
    [Fact]
    public void Only_the_latest_request_gets_the_invite_link_and_gets_it_once()
    {
        Library library = new();
        AttributionLinkGenerator generator = new(library);
        List<string?> answers = [];
        // This callback would record "too late"; the expected answers lack that text, so the
        // second request must displace the first.
        generator.GenerateLink(new Dictionary<string, string>(), _ => answers.Add("too late"));
        generator.GenerateLink(new Dictionary<string, string> { ["club"] = "The Owls" }, answers.Add);

        // Echoes the stored club name, which also proves that the custom data reached the library.
        library.Asker!.OnInviteLinkGenerated(library.Data!["club"]);
        library.Asker.OnInviteLinkGenerated("once more");
        generator.GenerateLink(new Dictionary<string, string>(), answers.Add);
        // A failure still ends the request: its callback gets null.
        library.Asker.OnInviteLinkGeneratedFailure("no network");

        Assert.Equal(["The Owls", null], answers);
    }

    /// <summary>Doesn't answer by itself: the test calls the <see cref="Asker"/>.</summary>
    private sealed class Library : IAttributionLibrary
    {
        public IInviteLinkCallbacks? Asker { get; private set; }

        public IReadOnlyDictionary<string, string>? Data { get; private set; }

        public void GenerateUserInviteLink(IReadOnlyDictionary<string, string> customData, IInviteLinkCallbacks callbacks) => (Data, Asker) = (customData, callbacks);

        public string GetId() => "";

        public void SetIsDebug(bool isDebug) { }

        public void SetCustomerUserId(string playerId) { }

        public void InitSdk(string developerKey, string? applicationId, IAttributionCallbacks callbacks) { }

        public void StartSdk() { }

        public void StopSdk(bool isStopped) { }

        public void SendEvent(string name, IReadOnlyDictionary<string, string> values) { }
    }
}
