using Zarn.Core.Json;
using Zarn.Online.Tracking;

namespace Zarn.Chat;

/// <summary>Reports how long the player has looked at the chat, and what they have done there.</summary>
internal sealed class ChatUse
{
    private readonly Dictionary<string, int> _reactions = [];
    private (Guid Clan, TimeSpan Since)? _begun;

    public int MessagesSent { get; set; }

    public int MessagesDeleted { get; set; }

    public void Count(ChatReactionID reaction) => _reactions[$"{reaction}"] = _reactions.GetValueOrDefault($"{reaction}") + 1;

    /// <summary>Begins a report when the chat becomes visible. Does nothing when one has begun already.</summary>
    public void Begin(Guid clan, Guid? followedEvent)
    {
        if (_begun is not null)
            return;
        _begun = (clan, Time.Real);
        TrackingEvents.SendOnContextStartClanChat($"{clan}", followedEvent);
    }

    public void End()
    {
        if (_begun is not var (clan, since))
            return;
        TrackingEvents.SendOnContextStopClanChat($"{clan}", (int)Math.Round((Time.Real - since).TotalSeconds), MessagesSent, MessagesDeleted, JsonHelper.ToJson(_reactions));
        (_begun, MessagesSent, MessagesDeleted) = (null, 0, 0);
        _reactions.Clear();
    }
}
