using Material.Icons;

namespace Zarn.UI.Notices;

/// <summary>Tells that the league can't be used now. The player can only close the program.</summary>
public sealed class ClosedNotice : NoticeScreen
{
    private ClosedNotice(MaterialIconKind sign, TextData title, TextData message) : base(sign, title, message) =>
        Foot.Children = [new Button(Texts.Notice_CloseZarn, ButtonKind.Primary, ButtonSize.Main) { Press = Stage.Current.Quit }];

    /// <summary>The league is under maintenance.</summary>
    public static ClosedNotice Maintenance() =>
        new(MaterialIconKind.Wrench, Texts.Maintenance_Title, Texts.Maintenance_Description);

    /// <summary>This version is too old.</summary>
    public static ClosedNotice ForceUpdate() => new(MaterialIconKind.Update, Texts.Update_Title, Texts.Update_Description);
}
