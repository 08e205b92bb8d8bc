/*
 * Asks for consent and hands the result to whoever waits for it, through the task source given to
 * Receive. Starting the screen opens the sheet with the terms, from which the player can go to the
 * sheet of choices and back; Show replaces one sheet with the other. Every way out goes through
 * Answer, which closes the sheet and completes the task. The two toggles are fields of the screen
 * and not of a sheet, so choices outlive the change between sheets.
 */
using Material.Icons;
using Zarn.Engine.Scenes;
using Zarn.Online;
using Zarn.UI.Fields;
using Zarn.UI.Overlays;

namespace Zarn.Platform;

/// <summary>The terms, before the first sign-in: two ways to say yes or no at once, and a sheet to choose one by one.</summary>
public sealed class TrackingConsentScreen : Element, ISceneRoot
{
    private const float IconSize = 56, IconGap = 32, TermsGap = 40, ChoicesGap = 44;

    /// <summary>How far an icon stands above the capitals of the first line, so that both have one middle.</summary>
    private const float IconRise = 17;

    private static readonly TextStyle _terms = TextStyle.Body with { Size = 32, LineSpacing = 1.5f };

    // They go with the sheet that they stand on; the next one's take over what was chosen.
    private SliderToggle _analytics = new(), _marketing = new();
    /// <summary>
    /// Null when Receive got data of another type; Answer then only closes the sheet.
    /// </summary>
    private TaskCompletionSource<TrackingConsentResult>? _answer;
    private Sheet? _sheet;

    public TrackingConsentScreen()
    {
        Place = Place.Fill();
    }

    public void Receive(object? data) => _answer = data as TaskCompletionSource<TrackingConsentResult>;

    protected override void OnStarted()
    {
        base.OnStarted();
        ShowTerms();
    }

    /// <summary>
    /// The first two buttons answer with fixed values and don't read the toggles, so whatever was
    /// chosen on the other sheet has no effect on them.
    /// </summary>
    private void ShowTerms() => Show(new ConsentSheet(
        new LocalizedText(Texts.Consent_Title, TextStyle.Title) { Place = Place.Fill(ListRow.SideMargin, 0, ListRow.SideMargin, 0) },
        new Column
        {
            Gap = TermsGap,
            Children =
            [
                Term(MaterialIconKind.FileDocumentOutline, Texts.Consent_Rules),
                Term(MaterialIconKind.ShieldAccount, Texts.Consent_Data),
                Term(MaterialIconKind.TagHeartOutline, Texts.Consent_Marketing),
            ],
        },
        [
            new Button(Texts.Consent_AcceptAll) { Press = () => Answer(true, true) },
            new Button(Texts.Consent_AcceptNecessary) { Press = () => Answer(false, false) },
            new Button(Texts.Consent_Manage, ButtonKind.Quiet) { Press = ShowChoices },
        ]));

    /// <summary>
    /// Each visit builds new toggles from the state of the old ones: the right side reads IsOn
    /// before the field is replaced. If the player turns analytics on, goes back and returns, the
    /// new toggle starts on. The button for the selection reads the fields only when pressed, and
    /// so sees the toggles on display. The bar's own button and the back action both lead to the
    /// terms.
    /// </summary>
    internal void ShowChoices() => Show(new ConsentSheet(
        new ScreenBar(Texts.Consent_YourChoices, () => ShowTerms()) { Behaviours = [new BackAction(() => ShowTerms())] },
        new Column
        {
            Gap = ChoicesGap,
            Children =
            [
                Paragraph(Texts.Consent_YourChoices_Intro, TextStyle.Body),
                Paragraph(Texts.Consent_YourChoices_Documents, TextStyle.Body),
                Paragraph(Texts.Consent_YourChoices_Change, TextStyle.Body),
                new Column
                {
                    Children =
                    [
                        Choice(new(Texts.Consent_Necessary, Texts.Consent_Necessary_Description)
                        {
                            Margin = 0,
                            Right = [new LocalizedText(Texts.Consent_AlwaysOn, TextStyle.Label, Palette.TextDiamond3)],
                        }),
                        Choice(new(Texts.Consent_Analytics, Texts.Consent_Analytics_Description) { Margin = 0, Switch = _analytics = new SliderToggle(_analytics.IsOn) }),
                        Choice(new(Texts.Consent_MarketingByPartners, Texts.Consent_MarketingByPartners_Description)
                        {
                            Margin = 0,
                            Switch = _marketing = new SliderToggle(_marketing.IsOn),
                        }),
                    ],
                },
            ],
        },
        [
            new Button(Texts.Consent_AcceptSelected) { Press = () => Answer(_analytics.IsOn, _marketing.IsOn) },
            new Button(Texts.Consent_AcceptAll) { Press = () => Answer(true, true) },
        ],
        // The last row has room of its own.
        belowContent: 20));

    private void Show(Sheet sheet)
    {
        // The new sheet is already built here, as the argument, so its toggles have taken over
        // their state before the old sheet closes.
        _sheet?.Close();
        _sheet = sheet;
        _sheet.Open(this);
    }

    private void Answer(bool analytics, bool marketing)
    {
        // The sheet is closed first, because code waiting for the task may run inside
        // TrySetResult. The first answer counts: a second press changes nothing and doesn't throw.
        _sheet?.Close();
        _answer?.TrySetResult(new TrackingConsentResult(analytics, marketing));
    }

    private static Row Term(MaterialIconKind icon, TextData text) => new()
    {
        Gap = IconGap,
        Across = Align.Start,
        Children = [new Icon(icon, Palette.TextDiamond3, IconSize), new Column { Padding = new Insets(0, IconRise, 0, 0), Grow = 1, Children = [Paragraph(text, _terms)] }],
    };

    /// <summary>
    /// Long terms wrap over as many lines as they need, and links within them open their page.
    /// </summary>
    private static LocalizedText Paragraph(TextData text, TextStyle style)
    {
        LocalizedText paragraph = new(text, style, Palette.TextDiamond2) { MaxLines = Label.AnyNumber };
        paragraph.LinkPressed += Open;
        return paragraph;
    }

    /// <summary>
    /// Adds the link handler to a finished row and returns the same row, so that it can stand
    /// inside the list of children.
    /// </summary>
    private static ListRow Choice(ListRow choice)
    {
        choice.LinkPressed += Open;
        return choice;
    }

    /// <summary>
    /// A link carries the name of a page, which Urls.Page turns into what the browser opens.
    /// </summary>
    private static void Open(string page) => Browser.Open(OnlineSDK.Instance.Urls.Page(page));

    /// <summary>Nothing closes it but an answer.</summary>
    private sealed class ConsentSheet : Sheet
    {
        private const float Highest = 400, BarHeight = 144, BarDrop = 46, Top = 40, ButtonGap = 16;

        public ConsentSheet(Element bar, Column content, ElementList buttons, float belowContent = 56)
            : base(new Element { Height = BarHeight, Children = [new Element { Place = Place.Fill(0, BarDrop, 0, 0), Children = [bar] }] }, content, shade: false)
        {
            // The sheet sets the padding itself, replacing any that the caller gave the content.
            // In the head, the drop of 46 from a height of 144 leaves 98 for the bar.
            content.Padding = new Insets(ListRow.SideMargin, Top, ListRow.SideMargin, belowContent);
            HighestTop = Highest;
            Foot = new Column { Gap = ButtonGap, Children = buttons };
        }

        /// <summary>
        /// Left empty on purpose: if the sheet went away without an answer, the task would stay
        /// unfinished and its waiter would wait on. Show and Answer use Close instead.
        /// </summary>
        protected override void Dismiss()
        {
        }
    }
}
