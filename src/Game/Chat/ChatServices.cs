using Zarn.Chat.Screens;
using Zarn.Clans;
using Zarn.Online.Parameters;

namespace Zarn.Chat;

/// <summary>What the screens of the club's chat need of the rest of the game.</summary>
public sealed record ChatServices
{
    public required IChatManager Chat { get; init; }

    /// <summary>Knows the club that the chat belongs to.</summary>
    public required IClanManager Clans { get; init; }

    public required IFeatureSwitchesManager Switches { get; init; }

    /// <summary>Counts how often the player has opened the chat. The banner listens and hides, because the chat shows its message too.</summary>
    internal Live<int> Openings { get; } = new(0);

    /// <summary>A keyboard that comes up on the screen, where the machine has one.</summary>
    public IScreenKeyboard? Keyboard { get; init; }
}
