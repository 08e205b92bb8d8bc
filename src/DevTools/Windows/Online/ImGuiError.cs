/*
 * Splits an entered error code into its parts with ErrorCodeParts.Decrypt and lists them. The
 * parsing runs only on a click; its result stays in _parts and _isUnreadable, which each later
 * pass draws again.
 */
using Zarn.DevTools.Host;
using Zarn.DevTools.Menu;

namespace Zarn.DevTools.Windows.Online;

/// <summary>Explains an error code from a log or a message.</summary>
internal sealed class ImGuiError : ImGuiBaseDebugWindow
{
    /// <summary>Length of "0x" and sixteen digits.</summary>
    private const int CODE_SIZE = 18;

    /// <summary>
    /// Holds None rather than null, so the list can be drawn before a code has been entered.
    /// </summary>
    private ErrorCodeParts _parts = ErrorCodeParts.None;
    private string _inputCode = "";
    private bool _isUnreadable;

    public override string GetDebugName() => "ErrorSystem";

    protected override void ShowDebugUI()
    {
        Gui.Text("----------- General -----------");
        Gui.Text("Copy your code (0x..) there below :");
        Gui.Separator();
        Gui.Field("Code", ref _inputCode, CODE_SIZE);
        // A click with an empty field does nothing, so the former result and its message stay.
        if (Gui.Button("Decrypt") && _inputCode.Length > 0)
        {
            ErrorCodeParts? parts = ErrorCodeParts.Decrypt(_inputCode);
            // Null means unreadable. The parts then fall back to None, so that the values of an
            // earlier code don't stand under the red message.
            _isUnreadable = parts is null;
            _parts = parts ?? ErrorCodeParts.None;
        }
        if (_isUnreadable)
            Gui.Text("That is no code.", Gui.Red);
        Gui.Separator();
        Gui.Text("-------------------------------");
        Gui.Text("----------- Decrypt -----------");
        Gui.Text($"Code decimal       : {_parts.Value}");
        Gui.Text($"Nature Code        : {_parts.Nature}");
        Gui.Text($"Status Spec Code   : {_parts.StatusSpecific}");
        Gui.Text($"Platform Code      : {_parts.Platform}");
        Gui.Text($"Platform Spec Code : {_parts.PlatformSpecific}");
        Gui.Text($"Feature Code       : {_parts.Feature}");
        Gui.Text($"Feature Spec Code  : {_parts.FeatureSpecific}");
    }
}
