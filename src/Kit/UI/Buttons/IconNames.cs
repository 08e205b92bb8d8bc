using Material.Icons;

namespace Zarn.UI.Buttons;

/// <summary>The names of icons on buttons without a text. Each icon means the same everywhere.</summary>
public static class IconNames
{
    /// <summary>The icon's name; empty for an icon that is on no button.</summary>
    public static TextData Of(MaterialIconKind icon) => icon switch
    {
        MaterialIconKind.ArrowLeft or MaterialIconKind.ChevronLeft => Texts.Icon_Back,
        MaterialIconKind.ArrowRight or MaterialIconKind.ChevronRight => Texts.Button_Next,
        MaterialIconKind.Close => Texts.Button_Close,
        MaterialIconKind.Magnify => Texts.Icon_Search,
        MaterialIconKind.TuneVariant => Texts.Icon_Filter,
        MaterialIconKind.MenuDown => Texts.Icon_Sort,
        MaterialIconKind.Bell => Texts.Notifications_Title,
        MaterialIconKind.HelpCircleOutline => Texts.Icon_Explain,
        MaterialIconKind.Pencil => Texts.Button_Edit,
        MaterialIconKind.ContentCopy => Texts.Button_Copy,
        MaterialIconKind.OpenInNew => Texts.Icon_OpenPage,
        MaterialIconKind.Qrcode => Texts.Icon_QrCode,
        MaterialIconKind.TrashCanOutline => Texts.Button_Delete,
        MaterialIconKind.Undo => Texts.Icon_Undo,
        MaterialIconKind.Cog => Texts.Profile_Settings,
        MaterialIconKind.SkipNext => Texts.Button_Skip,
        MaterialIconKind.Send => Texts.Button_Send,
        MaterialIconKind.SwapHorizontal => Texts.Game_Swap,
        MaterialIconKind.LightningBoltOutline => Texts.Modifiers_Title,
        MaterialIconKind.Whistle => Texts.CoachBooster_Title,
        MaterialIconKind.Podium => Texts.Ranking_Title,
        MaterialIconKind.TreasureChest => Texts.EventDetail_PrizePool,
        MaterialIconKind.ClipboardList => Texts.Scoring_Title,
        MaterialIconKind.Scoreboard => Texts.Games_Title,
        MaterialIconKind.Recycle => Texts.Recycle_Title,
        MaterialIconKind.ChevronDoubleUp => Texts.Card_LevelUp,
        MaterialIconKind.ShareVariant => Texts.Community_Links,
        MaterialIconKind.EyeOff => Texts.Icon_ShowPassword,
        MaterialIconKind.Eye => Texts.Icon_HidePassword,
        MaterialIconKind.MessageText => Texts.Icon_Chat,
        _ => default,
    };
}
