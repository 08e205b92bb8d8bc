/*
 * Draws the clan chat's connection state and the types of its last entries, at most twenty, in the
 * order in which History holds them. ShowDebugUI reads World anew on each pass, and GetColor picks
 * the colour of an entry by its type.
 */
using Zarn.Chat;
using Zarn.DevTools.Host;
using Zarn.DevTools.Menu;

namespace Zarn.DevTools.Windows.Online;

/// <summary>The state of the club chat's connection, and the latest messages.</summary>
internal sealed class ImGuiClanChat : ImGuiBaseDebugWindow
{
    private const int LinesShown = 20;

    private static readonly Color _grey = new(0.5f, 0.5f, 0.5f), _cyan = new(0, 1, 1);

    public override string GetDebugName() => "Clan Chat";

    protected override void ShowDebugUI()
    {
        IChatManager chat = World.Chat.Chat;
        Gui.Text($"Websocket Status: {chat.State.Value}");
        foreach (ChatData line in chat.History.TakeLast(LinesShown))
            Gui.Text($"{line.Type}", GetColor(line.Type));
    }

    /// <summary>
    /// A type without an arm of its own falls through to black, so a newly added DataType needs one
    /// here to get a colour.
    /// </summary>
    internal static Color GetColor(DataType type) => type switch
    {
        DataType.Message => Color.White,
        DataType.Init => Gui.Green,
        DataType.Error or DataType.Critical or DataType.Shutdown => Gui.Red,
        DataType.MessageDeleted or DataType.MemberLeft or DataType.MemberKicked or DataType.MemberJoined or DataType.UnreadMessage => Gui.Yellow,
        DataType.MessageSeen => _grey,
        DataType.React => _cyan,
        _ => new Color(0, 0, 0),
    };
}
