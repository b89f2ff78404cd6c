namespace Brevant.Net;

[Serializable]
public class User
{
    public string Id;
    public string Name;
    public string Introduction;
    public ExpGauge RankGauge;
    public string ProfileImageUrl;
    public string ProfileHeaderImageUrl;

    /// The performer whose fan the user is.
    public int BelongPellomaId;

    /// A bit for each `DividedTutorialFlag` that is done, the first for step 1.
    public long DividedTutorialFlag;
    public int TutorialState;
    public int TutorialEndState;
    public Birthday Birthday;
    public string Nickname;
    public DateTime LastLoginAt;
    public DateTime CreatedAt;

    /// The profile's picture, once a screen has loaded it.
    public Texture? IconTexture { get; set; }

    public bool IsEndDividedTutorial(DividedTutorialFlag flag) => (DividedTutorialFlag & 1L << (int)flag - 1) != 0;
}

[Serializable]
public class Birthday
{
    public int BirthYear;
    public int BirthMonth;
    public int BirthDay;
}

[Serializable]
public class UserRank
{
    public int Rank;

    /// In all.
    public int Exp;
}

/// The currency that is bought.
[Serializable]
public class UserCurrentGold
{
    public int Gold;
    public int PaidGold;
    public int FreeGold;
}

/// The bond with the performers, which story episodes raise.
[Serializable]
public class UserKizunaPoint
{
    public int Point;
}

[Serializable]
public class UserMileage
{
    public int Point;
}

[Serializable]
public class UserSnsInfo
{
    public bool IsRegisteredFacebookAccount;
    public bool IsRegisteredTwitterAccount;
    public bool IsRegisteredLineAccount;
    public bool IsRegisteredAppleAccount;
}

[Serializable]
public class UserLive
{
    public int LiveId;
    public bool EnabledPushNotification;
}

/// Gold and items as the server holds them.
[Serializable]
public class DeviceSyncInfo
{
    public UserCurrentGold CurrentGold;
    public UserItem[] UserItems;
}
