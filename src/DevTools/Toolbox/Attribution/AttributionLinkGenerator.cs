using Zarn.Engine;
using Zarn.Platform.Attribution;

namespace Zarn.DevTools.Toolbox.Attribution;

/// <summary>Gets links with which players invite others. Who asks before the last answer has come takes its place.</summary>
public sealed class AttributionLinkGenerator(IAttributionLibrary library) : IInviteLinkCallbacks
{
    private Action<string?>? _pending;

    /// <param name="customData">What the link should bring along.</param>
    /// <param name="generated">Gets the link, or nothing when there is none to be had.</param>
    public void GenerateLink(IReadOnlyDictionary<string, string> customData, Action<string?> generated)
    {
        _pending = generated;
        library.GenerateUserInviteLink(customData, this);
    }

    void IInviteLinkCallbacks.OnInviteLinkGenerated(string link) => Answer(link);

    void IInviteLinkCallbacks.OnInviteLinkGeneratedFailure(string error)
    {
        Logger.WarningLocal(LogCategory.Online, "There is no link for an invitation: {0}", error);
        Answer(null);
    }

    private void Answer(string? link)
    {
        Action<string?>? pending = _pending;
        _pending = null;
        pending?.Invoke(link);
    }
}
