/*
 * Describes the current moment of the letter game: its status, the theme, the letter with its
 * writer, and the chosen gift. LetterService picks its step and type from it and hands it to
 * LetterUI for display.
 */
using Quorix.Pelloma;
using Quorix.Pelloma.Media;

namespace Brevant.Live.Service;

/// <summary>The performer reads letters of the viewers.</summary>
[LiveData(41900)]
public class LetterServiceInfo : GameServiceTrackInfo
{
    [Key(1001)]
    public LetterStatus Status;

    [Key(1002)]
    public int Round;

    [Key(1003)]
    public string Title;

    [Key(1004)]
    public string Theme;

    [Key(1006)]
    public string User;

    [Key(1007)]
    public string LetterMain;

    [Key(1008)]
    public string UserIcon;

    /// <summary>
    /// LetterService reads 0 as a theme with a picture.
    /// </summary>
    [Key(1009)]
    public int LetterType;

    [Key(1010)]
    public string ImageURL;

    [Key(1011)]
    public int SelectedGift;

    /// <summary>
    /// Counts from 0, while the names of the card's sprites count from 1.
    /// </summary>
    [Key(1012)]
    public int SelectedGiftIndex;

    [Key(1013)]
    public string UserID;
}

/// <summary>
/// The numbers don't follow the course of the game: ShowGift is 14, yet End is 11. Don't compare
/// them to find out what comes first.
/// </summary>
[LiveData(41910)]
public enum LetterStatus
{
    None = 0,
    Prepared = 1,
    Rule = 2,
    ThemePresentation = 3,
    ShowName = 4,
    ThemeCall = 5,
    ShowLetter = 6,
    WaitLetter = 7,
    Result = 8,
    ThemeResult = 9,
    RankUp = 10,
    End = 11,
    AppearLetterNormal = 12,
    GiftPresentation = 13,
    ShowGift = 14,
}
