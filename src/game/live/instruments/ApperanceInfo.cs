/*
 * Holds the look of an instrument as plain data, each field under its own Key number and each
 * AppearanceType with an explicit value.
 */
using Quorix.Pelloma;

namespace Brevant.Live;

/// <summary>How an instrument appears.</summary>
[LiveData(10006)]
public class ApperanceInfo
{
    [Key(100)]
    public AppearanceType Appearance;

    [Key(101)]
    public float Scale;

    [Key(102)]
    public string ImgURL;
}

[LiveData(10005)]
public enum AppearanceType
{
    None = 0,
    Common = 1,
    Yell = 2,
    YellNoIcon = 3,
    YellLaunch = 4,
    BingoMachine = 5,
    BingoSwitch = 6,
    BingoBall = 7,
}
