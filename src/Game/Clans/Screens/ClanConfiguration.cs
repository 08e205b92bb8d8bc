/*
 * Founds a club or changes the player's own, depending on whether there was one when the form was
 * opened. Typing leads to Check, which shows errors and switches the button; the pencil opens the
 * editor, whose answer replaces _look. ConfirmClan checks the name, sends the form and then
 * leaves, or hands a refusal to Tell. News about the player's club may make the form pointless and
 * close it, except while _isSaving is set, when ConfirmClan and Tell decide how it ends.
 */
using Material.Icons;
using Zarn.Clans.Invitations;
using Zarn.Online;
using Zarn.UI.Fields;
using Zarn.UI.Overlays;
using Zarn.UI.Pennants;
using Zarn.UI.Tabs;

namespace Zarn.Clans.Screens;

/// <summary>The form of a club. Players without one found a club with it, and captains change theirs.</summary>
public sealed class ClanConfiguration : Page
{
    /// <summary>
    /// Counted in the trimmed texts that are sent, so a name of two letters and a space is still
    /// too short.
    /// </summary>
    private const int FewestLetters = 3, MostLetters = 15, MostInDescription = 72;
    private const float PennantAt = 152, PennantWidth = 872, PencilAt = 208, FormAt = 456, GroupGap = 88, DescriptionHeight = 168, TileGap = 16, AccessGap = 24, Foot = 200;

    private static readonly ClanPrivacyType[] _privacies = [ClanPrivacyType.Public, ClanPrivacyType.Private, ClanPrivacyType.Closed];

    private readonly ClanServices _services;
    /// <summary>
    /// Read once when the form opens; null means founding. Later news of the club doesn't alter the
    /// mode or the texts, and is compared with this Id.
    /// </summary>
    private readonly ClanData? _edited;
    private readonly Element _pennant = new() { Place = Place.At(0, PennantAt, PennantWidth) };
    private readonly TextField _name = new(Texts.Club_Name), _description = new() { HasLines = true, EnterSubmits = true, Least = new(0, DescriptionHeight) };
    private readonly FormField _nameField, _descriptionField;
    /// <summary>
    /// Each tile carries the number of its enum value, not its place in the row, so ConfirmClan can
    /// cast Current back and _privacies can be put in another order.
    /// </summary>
    private readonly NavBar _privacy = new(_privacies.Select(static privacy => new ChoiceTile(privacy.GetIcon(), privacy.GetLabel(), (int)privacy))) { Gap = TileGap };
    private readonly LocalizedText _explanation = new(TextStyle.Body, Palette.TextDiamond3) { MaxLines = 2 };
    private readonly Button _save;
    private PennantLook _look;
    private bool _isSaving;

    /// <summary>Changes the player's club, or founds one when they have none.</summary>
    public ClanConfiguration(ClanServices services)
    {
        _services = services;
        _edited = services.Clans.Clan.Value.Clan;
        _look = _edited?.GetPennant() ?? new PennantLook(PennantCatalog.UsualPicture, AnyTint());
        _nameField = new FormField(Texts.SignIn_Name, _name) { MostLetters = MostLetters };
        _descriptionField = new FormField(Texts.Club_Description, _description) { MostLetters = MostInDescription };
        _save = new Button(_edited is null ? Texts.Club_Create : Texts.Button_Save, ButtonKind.Primary, ButtonSize.Main) { Press = () => Forget(ConfirmClan()) };
        (_name.Text, _description.Text) = (_edited?.Name ?? "", _edited?.Description ?? "");
        // Attached after the texts are filled in, so that doesn't count as typing. The first
        // pennant is therefore drawn by a call of its own further down.
        _name.Changed += _ =>
        {
            ShowPennant();
            Check();
        };
        _description.Changed += _ => Check();
        _privacy.Chosen += ShowPrivacy;
        Children =
        [
            new ScreenBar(_edited is null ? Texts.Club_Create_Title : Texts.Club_Edit_Title, Close, MaterialIconKind.Close),
            new ScrollView
            {
                Place = Place.Fill(0, ScreenBar.BarHeight, 0, Foot),
                Content = new Element { Place = Place.Top(), Children = [MakeForm()] },
            },
            new FootButtons(_save),
        ];
        ShowPennant();
        int privacy = (int)(_edited?.PrivacyType ?? ClanPrivacyType.Private);
        _privacy.OnSwapToMenu(privacy);
        ShowPrivacy(privacy);
        Follow(services.Clans.Clan, CloseIfPointless);
        Follow(services.Clans.OnTheirWay, _ => ShowWhetherToSave());
    }

    /// <summary>The name as it is sent, without spaces at its ends.</summary>
    private string ClanName => _name.Text.Trim();

    /// <summary>The description as it is sent, in one line.</summary>
    private string Description => _description.Text.ReplaceLineEndings(" ").Trim();

    /// <summary>What is wrong with the name; empty when it can be used.</summary>
    private TextData NameError => ClanName.Length == 0 ? Texts.Error_ClubCodeNameEmpty
        : ClanName.Length is < FewestLetters or > MostLetters ? Texts.Invalid_Name_Lenght
        : TextValidator.IsTextValid(_name) ? default
        : Texts.Error_Unsupported_Characters;

    /// <summary>
    /// An empty description is allowed. The length is that of the single line which is sent, where
    /// a line break of two characters becomes one space, while the character check gets the field
    /// itself.
    /// </summary>
    private TextData DescriptionError => Description.Length > MostInDescription ? Texts.Invalid_Description_Lenght : TextValidator.IsTextValid(_description) ? default : Texts.Error_Unsupported_Characters;

    protected override void OnStarted()
    {
        base.OnStarted();
        if (_name.Text.Length == 0)
            _name.Focus();
    }

    private static Color AnyTint()
    {
        // Draws the cloth first and then a shade of it, so each cloth is equally likely however
        // many shades it has. Both lists must have entries, as an index into an empty one fails.
        IReadOnlyList<Color> cloth = PennantCatalog.Cloths[Random.Shared.Next(PennantCatalog.Cloths.Count)];
        return cloth[Random.Shared.Next(cloth.Count)];
    }

    private Element MakeForm()
    {
        // The heights are measured from the top of the page, but the scroll view begins below the
        // bar, so the bar's height is taken off each. Their distances stay: the pencil lies 208 -
        // 152 = 56 below the top of the pennant.
        const float top = ScreenBar.BarHeight;
        _pennant.Place = Place.At(0, PennantAt - top, PennantWidth);
        return new Element
        {
            Place = Place.TopCentre(0, Stage.UsualCanvas.X - 2 * ListRow.SideMargin),
            Children =
            [
                new Column
                {
                    Place = Place.Top(),
                    Padding = new Insets(0, FormAt - top, 0, GroupGap),
                    Gap = GroupGap,
                    Children =
                    [
                        _nameField,
                        _descriptionField,
                        new Column
                        {
                            Gap = AccessGap,
                            Children =
                            [
                                new Row { Children = [new LocalizedText(Texts.Club_Access, TextStyle.Label, Palette.TextDiamond3), new IconButton(MaterialIconKind.HelpCircleOutline) { Press = Explain }] },
                                _privacy,
                                _explanation,
                            ],
                        },
                    ],
                },
                _pennant,
                new IconButton(MaterialIconKind.Pencil, IconButtonGround.Alone) { Place = Place.AtRight(0, PencilAt - top, 96, 96), Press = () => Forget(EditPennant()) },
            ],
        };
    }

    private void ShowPennant() => _pennant.Children = [new Pennant(_look, _name.Text) { Width = PennantWidth }];

    private void ShowPrivacy(int privacy) => _explanation.TextData = ((ClanPrivacyType)privacy).GetExplanation();

    /// <summary>Shows what is wrong. An empty name is no error yet, because the player hasn't typed it.</summary>
    private void Check()
    {
        // Tests the text as typed, while NameError trims it: two spaces pass here and are reported
        // as an empty name.
        if (_name.Text.Length > 0)
            _nameField.Error = NameError;
        _descriptionField.Error = DescriptionError;
        ShowWhetherToSave();
    }

    /// <summary>Disables the button also while a club that the player has founded with an earlier form is on its way.</summary>
    private void ShowWhetherToSave()
    {
        bool isOnItsWay = _isSaving || (_edited is null && _services.Clans.IsNewClubOnItsWay);
        _save.Text = isOnItsWay ? Texts.OnItsWay : _edited is null ? Texts.Club_Create : Texts.Button_Save;
        // An empty name leaves the button on, so that pressing it makes ConfirmClan show the error
        // which Check holds back.
        _save.Interactable = !isOnItsWay && (_name.Text.Length == 0 || NameError.IsNullOrEmpty) && DescriptionError.IsNullOrEmpty;
    }

    /// <summary>Whether the player was accepted into a club meanwhile, or is no longer the captain of this one.</summary>
    private bool IsPointless(OwnClan own) =>
        own.IsKnown && !_isSaving && (_edited is null ? own.IsMember : own.Clan?.Id != _edited.Id || !_services.Clans.IsCaptain);

    private void CloseIfPointless(OwnClan own)
    {
        // An unknown state closes nothing. A founding form ends when the player is in a club; an
        // editing one when the club is gone or another, or the captaincy is lost.
        if (IsPointless(own))
            Close();
    }

    private void Explain() => new GenericModalPopup(Texts.Club_Access)
    {
        Content = new Column
        {
            Gap = 40,
            Children = [.. _privacies.Select(static privacy => new Row
            {
                Gap = 28,
                Children =
                [
                    new Icon(privacy.GetIcon(), Palette.TextDiamond3),
                    new Column { Gap = 20, Grow = 1, Children = [new LocalizedText(privacy.GetLabel(), TextStyle.Lead), new LocalizedText(privacy.GetExplanation(), TextStyle.Small, Palette.TextDiamond2) { MaxLines = 2 }] },
                ],
            })],
        },
    }.AddConfirmAction(Texts.EventDetail_Understood).Open(this);

    private async Task EditPennant()
    {
        ClanAvatarEditor editor = new(_look, _name.Text);
        // The covered form doesn't hear that it can close. It does so as soon as the editor has gone.
        editor.Follow(_services.Clans.Clan, own =>
        {
            if (IsPointless(own))
                editor.Close();
        });
        // Without an answer from the editor, _look stays as it was.
        if (await Pages.Open(editor) is not { } chosen)
            return;
        _look = chosen;
        ShowPennant();
    }

    /// <summary>Sends the form. A refusal is shown below the name, and the form keeps what was typed.</summary>
    private async Task ConfirmClan()
    {
        _nameField.Error = NameError;
        if (!NameError.IsNullOrEmpty)
            return;
        ClanForm form = new(ClanName, Description, _look.Picture, _look.Cloth.ToString(), DisplayNamePlate: true, (ClanPrivacyType)_privacy.Current);
        // Copied before founding, because the list may change while the club is being made, and
        // Withdraw needs the requests as they stood.
        Guid[] asked = [.. _services.Clans.ProfilePendingJoinRequests.Value.Select(static request => request.GroupId)];
        OnlineAsyncResult<OwnClan> saved;
        try
        {
            // Set before the request starts. Founding makes the player a member, and that news
            // would otherwise close the form before the answer is handled. It also turns the
            // button off against a second press.
            _isSaving = true;
            Check();
            saved = await ClanDeeds.Begin(_edited is null ? _services.Clans.CreateClan(form) : _services.Clans.UpdateClan(form));
        }
        finally
        {
            _isSaving = false;
            Check();
        }
        if (saved.Failed)
        {
            // Must come after the Check above, which sets the name's error anew and would wipe out
            // the refusal.
            Tell(saved.Error);
            return;
        }
        // Stands before the test for a visible form, so the requests are withdrawn even if the
        // player has left it. It isn't awaited, so the way to the club needn't wait for it.
        if (_edited is null)
            Background.Observe(Withdraw(asked));
        if (!ActiveInTree)
            return;
        if (_edited is null)
            _services.Ways.GoToClan();
        else
            Close();
    }

    /// <summary>Shows a refusal on the form, if the player can still do something with that.</summary>
    private void Tell(Online.Errors.Code refusal)
    {
        // Asked again here because CloseIfPointless passed over the news that came while saving.
        bool isPointless = IsPointless(_services.Clans.Clan.Value);
        if (ActiveInTree && !isPointless)
        {
            _nameField.Error = ErrorTexts.GetErrorCodeDescription(refusal);
            return;
        }
        ErrorPopup.Show(refusal);
        if (isPointless)
            Close();
    }

    /// <summary>Takes back the player's requests to join other clubs, now that they have founded one.</summary>
    private async Task Withdraw(IEnumerable<Guid> asked)
    {
        // One after another, without looking at the results, so one refusal doesn't keep the other
        // requests from being withdrawn.
        foreach (Guid clan in asked)
            await _services.Clans.CancelJoinRequest(clan);
    }
}
