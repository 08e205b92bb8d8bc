namespace Zarn.UI.Colors;

/// <summary>The colours that content and saved data refer to by number. <see cref="Palette"/> tells where each is used.</summary>
public enum ColorTypeName
{
    Default_1 = 0,
    Default_2 = 1,
    Default_3 = 2,
    Default_4 = 3,
    Default_5 = 4,
    Positive = 6,
    Negative = 7,
    Common = 13,
    Premium = 14,
    Legendary = 15,
    Unique = 16,
    BackGround = 17,
    TextDiamond1 = 18,
    TextDiamond2 = 19,
    TextDiamond3 = 20,
    TextDiamond4 = 21,
    TextDiamond5 = 22,
    ButtonIdle = 23,
    ButtonPressed = 24,
    ButtonDisabled = 25,
}
