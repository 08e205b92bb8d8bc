using Material.Icons;
using Zarn.Online;
using Zarn.Platform;
using Zarn.Platform.Consent;
using Zarn.UI.Fields;

namespace Zarn.Profile.Settings;

/// <summary>The documents, and what the player allows beyond running the game. Each change holds at once.</summary>
public sealed class LegalSettingsUI : Element
{
    private const float DocumentHeight = 128, LeavesSize = 48, DocumentsGap = 80, TitleGap = 44, DataGap = 54, ChoicesGap = 40;

    /// <param name="allowed">What the player allows so far.</param>
    /// <param name="allow">Keeps it when that changes.</param>
    public LegalSettingsUI(TrackingConsentResult allowed, Action<TrackingConsentResult> allow)
    {
        SliderToggle analytics = new(allowed.AnalyticsConsent), marketing = new(allowed.MarketingConsent);
        analytics.OnToggle += _ => Tell();
        marketing.OnToggle += _ => Tell();
        ListRow offers = new(Texts.Legal_Marketing, Texts.Legal_Marketing_Description) { Switch = marketing };
        offers.LinkPressed += OpenPage;
        Place = Place.Fill();
        Children =
        [
            new Column
            {
                Place = Place.Top(),
                Children =
                [
                    Document(Texts.Legal_Documentation, MaterialIconKind.FileDocumentOutline, "legal"),
                    Document(Texts.Legal_PrivacyPolicy, MaterialIconKind.ShieldAccount, "privacy"),
                    new Column
                    {
                        Padding = new Insets(ListRow.SideMargin, DocumentsGap, ListRow.SideMargin, DataGap),
                        Gap = TitleGap,
                        Children =
                        [
                            new LocalizedText(Texts.Legal_YourData, TextStyle.Head),
                            new LocalizedText(Texts.Legal_YourData_Description, TextStyle.Body with { Size = 34, LineSpacing = 1.5f }, Palette.TextDiamond2) { MaxLines = Label.AnyNumber },
                        ],
                    },
                    new ListRow(Texts.Consent_Necessary, Texts.Consent_Necessary_Description) { Right = [new LocalizedText(Texts.Consent_AlwaysOn, TextStyle.Label, Palette.TextDiamond3)] },
                    new ListRow(Texts.Consent_Analytics, Texts.Consent_Analytics_Description) { Switch = analytics },
                    offers,
                    new Column
                    {
                        Padding = new Insets(ListRow.SideMargin, ChoicesGap, ListRow.SideMargin, 0),
                        Children = [new Button(Texts.Legal_QuestionsAndAnswers) { Press = static () => OpenPage("faq") }],
                    },
                ],
            },
            new FootMark(),
        ];

        void Tell() => allow(new TrackingConsentResult(analytics.IsOn, marketing.IsOn));
    }

    private static ListRow Document(TextData name, MaterialIconKind icon, string page) => new(name)
    {
        Height = DocumentHeight,
        Icon = icon,
        Right = [new Icon(MaterialIconKind.OpenInNew, Palette.TextDiamond3, LeavesSize)],
        Press = () => OpenPage(page),
    };

    private static void OpenPage(string page) => Browser.Open(OnlineSDK.Instance.Urls.Page(page));
}
