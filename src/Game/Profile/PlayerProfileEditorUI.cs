using Zarn.Accounts;
using Zarn.Engine.Motion;
using Zarn.Online;
using Zarn.SportsData;
using Zarn.UI.Avatars;
using Zarn.UI.Fields;
using Zarn.UI.Overlays;
using Zarn.UI.Stadium;

namespace Zarn.Profile;

/// <summary>The page on which the player changes name and picture.</summary>
public sealed class PlayerProfileEditorUI : Page
{
    private const int FewestLetters = 3, MostLetters = 15;
    private const float AvatarAt = 104, AvatarSize = 380, NameAt = 536, FieldWidth = 1000, PickerAt = 752, Foot = 208;

    private readonly ProfileServices _services;
    private readonly AvatarArt _avatar = new(AvatarSize) { Place = Place.TopCentre(AvatarAt, AvatarSize, AvatarSize), Mask = Mask.Rounded(AvatarSize / 2) };
    private readonly TextField _name = new();
    private readonly FormField _nameField;
    private readonly AvatarPicker _picker;
    private readonly Button _save;
    private ProfileData _player;

    /// <summary>The picture that was picked here; null keeps the present one, even if it can't be picked any more.</summary>
    private string? _picked;
    private bool _isSaving;

    /// <param name="services">What the page needs.</param>
    /// <param name="player">The player's present profile.</param>
    public PlayerProfileEditorUI(ProfileServices services, ProfileData player)
    {
        (_services, _player) = (services, player);
        _name.Text = player.Name;
        _nameField = new FormField(Texts.SignIn_Name, _name) { Place = Place.TopCentre(NameAt, FieldWidth) };
        _name.Changed += _ => Check();
        _name.Submitted += _ => SubmitName();
        _picker = new AvatarPicker(AvatarCatalog.GetCategories(TeamsDatas.TeamsDatabase.Select(static team => $"{team.TeamId}")), TeamLooks.Find, id => new AvatarArt(AvatarSize, LookOf(id)))
        {
            Place = Place.Fill(0, PickerAt, 0, Foot),
        };
        _picker.AvatarSelected += OnAvatarSelected;
        _save = new Button(Texts.Button_Save, ButtonKind.Primary, ButtonSize.Main) { Press = () => Forget(SaveProfile()) };
        Children =
        [
            new AvatarStage(),
            _avatar,
            _picker,
            _nameField,
            new FootButtons(new Button(Texts.Popup_Cancel, size: ButtonSize.Main) { Press = Close }, _save),
        ];
        Follow(services.Player, Show);
    }

    private string Avatar => _picked ?? _player.Avatar;

    /// <summary>The new name; null when it is unchanged.</summary>
    private string? NewName => _name.Text == _player.Name ? null : _name.Text;

    /// <summary>The new picture; null when it is unchanged, even if the league still has it under an old name.</summary>
    private string? NewAvatar => _picked == AvatarCatalog.Recognise(_player.Avatar) ? null : _picked;

    /// <summary>What is wrong with the new name; empty when it can be used. An unchanged name is never wrong.</summary>
    private TextData NameError => NewName is not { } name ? default
        : name.Length is < FewestLetters or > MostLetters ? Texts.Invalid_Name_Lenght
        : !name.All(char.IsLetterOrDigit) || !TextValidator.IsTextValid(_name) ? Texts.Name_Valid_Characters : default;

    protected override void OnStarted()
    {
        base.OnStarted();
        string? current = AvatarCatalog.Recognise(Avatar);
        _picker.SetSelectedAvatar(current);
        _picker.ScrollToCurrentAvatar(current);
    }

    private AvatarLook LookOf(string avatar) => PlayerAvatar.Of(_player with { Avatar = avatar });

    /// <summary>Updates the page when the profile changes, by a new level or on another device. What the player has changed here stays.</summary>
    private void Show(ProfileData? player)
    {
        if (player is null)
            return;
        bool isNameUntouched = NewName is null;
        _player = player;
        // During a save the field may hold newer letters, which must not be overwritten by the saved name.
        if (isNameUntouched && !_isSaving && _name.Text != player.Name)
            _name.Text = player.Name;
        _avatar.Show(LookOf(Avatar));
        Check();
    }

    private void Check()
    {
        _nameField.Error = NameError;
        _save.Text = _isSaving ? Texts.OnItsWay : Texts.Button_Save;
        _save.Interactable = !_isSaving && NameError.IsNullOrEmpty && (NewName ?? NewAvatar) is not null;
    }

    private void SubmitName()
    {
        if (_save.Interactable)
            _save.Click();
    }

    private void OnAvatarSelected(string avatar)
    {
        _picked = avatar;
        _avatar.Show(LookOf(avatar));
        _avatar.LightUp();
        Check();
    }

    /// <summary>Saves only what has changed. After a refusal the page keeps the name and the picture that were chosen.</summary>
    private async Task SaveProfile()
    {
        OnlineAsyncResult<ProfileData> saved;
        try
        {
            _isSaving = true;
            Check();
            using (Waiting.Show())
                saved = await _services.Save(NewName, NewAvatar);
            if (saved.End is { } end)
                saved = await OnItsWay.Show(end);
            if (saved.IsSuccess)
                Show(saved.Result);
        }
        finally
        {
            _isSaving = false;
            Check();
        }
        if (saved.Failed)
            ErrorPopup.Show(saved.Error);
        else if (ActiveInTree && (NewName ?? NewAvatar) is null)
            Close();
    }
}
