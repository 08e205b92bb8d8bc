using Material.Icons;

namespace Zarn.Platform.Consent;

/// <summary>The sheet with the terms for all players, and two equal buttons to accept or deny everything beyond them.</summary>
internal sealed class TermsSheet : ConsentSheet
{
    private const float IconSize = 56, IconGap = 32, TermsGap = 40, BelowText = 10, ChooseHeight = 96;

    /// <summary>How far an icon is moved up, so that its middle is level with the capitals of the first line.</summary>
    private const float IconRise = 17;

    private static readonly TextStyle _text = TextStyle.Body with { Size = 32, LineSpacing = 1.5f };

    /// <param name="answer">Called with the player's answer.</param>
    /// <param name="choose">Called when he wants to choose one by one; null for a child, who has nothing to choose.</param>
    public TermsSheet(Action<UserInteraction> answer, Action? choose) : base(Texts.Consent_Title, new Column { Gap = TermsGap }, belowContent: 46)
    {
        Content.Children = [Term(MaterialIconKind.FileDocumentOutline, Texts.Consent_Rules), Term(MaterialIconKind.ShieldAccount, Texts.Consent_Data)];
        if (choose is null)
        {
            Buttons = [new Button(Texts.Consent_AcceptAll, ButtonKind.Primary) { Press = AcceptAll }];
            return;
        }
        Content.Children.Add(Term(MaterialIconKind.TagHeartOutline, Texts.Consent_Marketing));
        Buttons =
        [
            new Button(Texts.Consent_AcceptAll) { Press = AcceptAll },
            new Button(Texts.Consent_AcceptNecessary) { Press = () => answer(UserInteraction.DenyAll) },
            new Button(Texts.Consent_Manage, ButtonKind.Quiet) { Height = ChooseHeight, Press = choose },
        ];

        void AcceptAll() => answer(UserInteraction.AcceptAll);
    }

    private static Row Term(MaterialIconKind icon, TextData text) => new()
    {
        Gap = IconGap,
        Across = Align.Start,
        Children = [new Icon(icon, Palette.TextDiamond3, IconSize), new Column { Padding = new Insets(0, IconRise, 0, BelowText), Grow = 1, Children = [Paragraph(text, _text)] }],
    };
}
