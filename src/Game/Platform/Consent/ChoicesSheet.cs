using Material.Icons;
using Zarn.Engine.Scenes;
using Zarn.UI.Fields;

namespace Zarn.Platform.Consent;

/// <summary>One thing to which the player can agree, with its switch.</summary>
internal sealed class ConsentChoice(TextData name, TextData description, bool isOn = false)
{
    public TextData Name => name;

    public TextData Description => description;

    public bool IsOn { get; set; } = isOn;
}

/// <summary>The sheet on which the player decides about each thing separately.</summary>
internal sealed class ChoicesSheet : ConsentSheet
{
    private const float Gap = 44, BelowChoices = 20;

    private readonly IReadOnlyList<ConsentChoice> _choices;
    private readonly Button _accept;
    private readonly Action _back;

    /// <param name="choices">The choices. The switches change them.</param>
    /// <param name="answer">Called with the player's answer.</param>
    /// <param name="back">Called when he leaves without an answer.</param>
    /// <param name="isAgain">Whether he has opened it from the settings to change his mind, and not from the terms.</param>
    public ChoicesSheet(IReadOnlyList<ConsentChoice> choices, Action<UserInteraction> answer, Action back, bool isAgain = false)
        : base(new ScreenBar(Texts.Consent_YourChoices, back, isAgain ? MaterialIconKind.Close : MaterialIconKind.ArrowLeft), new Column { Gap = Gap }, BelowChoices, shade: isAgain)
    {
        (_choices, _back) = (choices, back);
        Content.Children =
        [
            Paragraph(Texts.Consent_YourChoices_Intro, TextStyle.Body),
            Paragraph(Texts.Consent_YourChoices_Documents, TextStyle.Body),
            Paragraph(Texts.Consent_YourChoices_Change, TextStyle.Body),
            new Column
            {
                Children =
                [
                    new ListRow(Texts.Consent_Necessary, Texts.Consent_Necessary_Description)
                    {
                        Margin = 0,
                        Right = [new LocalizedText(Texts.Consent_AlwaysOn, TextStyle.Label, Palette.TextDiamond3)],
                    },
                    .. choices.Select(Row),
                ],
            },
        ];
        _accept = new Button(Texts.Consent_AcceptSelected) { Press = () => answer(AcceptsSelected ? UserInteraction.Granular : UserInteraction.DenyAll) };
        Buttons = [_accept, new Button(Texts.Consent_AcceptAll) { Press = () => answer(UserInteraction.AcceptAll) }];
    }

    /// <summary>
    /// Whether the first button denies everything, except when some switches are on and others off. Accepting everything has a button of its
    /// own.
    /// </summary>
    public bool IsNoUnlessMixed
    {
        get;
        init
        {
            field = value;
            SayWhatIsAccepted();
        }
    }

    private bool AcceptsSelected => !IsNoUnlessMixed || _choices.Select(static choice => choice.IsOn).Distinct().Count() > 1;

    protected override bool Stays => false;

    /// <summary>Closing the sheet does the same as its arrow.</summary>
    protected override void Dismiss() => _back();

    private ListRow Row(ConsentChoice choice)
    {
        SliderToggle toggle = new(choice.IsOn);
        toggle.OnToggle += isOn =>
        {
            choice.IsOn = isOn;
            SayWhatIsAccepted();
        };
        ListRow row = new(choice.Name, choice.Description) { Margin = 0, Switch = toggle };
        row.LinkPressed += Open;
        return row;
    }

    private void SayWhatIsAccepted() => _accept.Text = AcceptsSelected ? Texts.Consent_AcceptSelected : Texts.Consent_AcceptNecessary;
}
