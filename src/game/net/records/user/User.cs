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

    /// <summary>The performer whose fan the user is.</summary>
    public int BelongPellomaId;

    /// <summary>A bit for each `DividedTutorialFlag` that is done, the first for step 1.</summary>
    public long DividedTutorialFlag;
    public int TutorialState;
    public int TutorialEndState;
    public Birthday Birthday;
    public string Nickname;
    public DateTime LastLoginAt;
    public DateTime CreatedAt;

    /// <summary>The profile's picture, once a screen has loaded it.</summary>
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

    /// <summary>In all.</summary>
    public int Exp;
}

/// <summary>The currency that is bought.</summary>
[Serializable]
public class UserCurrentGold
{
    public int Gold;
    public int PaidGold;
    public int FreeGold;
}

/// <summary>The bond with the performers, which story episodes raise.</summary>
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

/// <summary>Gold and items as the server holds them.</summary>
[Serializable]
public class DeviceSyncInfo
{
    public UserCurrentGold CurrentGold;
    public UserItem[] UserItems;
}
