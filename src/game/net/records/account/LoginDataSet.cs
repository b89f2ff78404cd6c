/*
 * Gathers the user, belongings, settings and tuning values that the client takes over in one piece
 * at login. LoginDataSet is the root, and the types below it describe its constants, age limits
 * and robot parameters. UserTopResponse and GameTopResponse both carry it, so a change to its
 * fields reaches both calls.
 */
namespace Brevant.Net;

/// <summary>All that the client needs once after login.</summary>
[Serializable]
public class LoginDataSet
{
    public User User;
    public string UserHash;
    public UserSetting UserSetting;
    public Item[] ItemList;
    public ConsumableItem[] ConsumableItemList;
    public MyRoomCatalog[] MyRoomCatalogList;
    public Pelloma[] Pellomas;
    public int PresentCount;
    public int MyRoomRequireRank;
    public MyRoomSetting MyRoomSetting;
    public UserPellomaStatus[] UserPellomaStatusList;
    public LiveForUser[] LiveList;
    public ClientMapSetting ClientMapSetting;
    public ClientConstantData[] ClientConstantDataList;
    public UserParameterInfo[] UserParameterInfoList;
    public int[] StationCityIds;
    public Heliport[] Heliports;
    public MainEpisode Episode;

    /// <summary>Colour types by colour number, counted from 1.</summary>
    public int[] DefaultColors;
    public LiveShopItemCategoryInfo[] LiveShopItemCategoryInfoList;
    public DateTime Time;
    public AgeLimitationSettings[] AgeLimitationSettingsList;
    public string PrivacyPolicyUrl;
    public string VrAppInstallUrl;
    public string AccountAuthUrl;
    public bool IsActiveMileage;
}

/// <summary>A number that a designer tunes, as "name:value".</summary>
[Serializable]
public class ClientConstantData
{
    public long ConstantDataId;
    /// <summary>
    /// Holds both the name and the value as one text, so a reader has to split it at the colon and
    /// parse the second part.
    /// </summary>
    public string Value;
}

/// <summary>What users of an age may spend in a month.</summary>
[Serializable]
public class AgeLimitationSettings
{
    public int FromAge;
    public int ToAge;
    public bool Charge;
    public int ChargeLimit;
}

/// <summary>What skill points make of one parameter of the robot.</summary>
[Serializable]
[InTable("parameters", "UserParameterType SkillPointMin SkillPointMax ParameterMin ParameterMax")]
public class UserParameterInfo
{
    public int UserParameterInfoId;
    public UserParameterType UserParameterType;
    public int SkillPointMin;
    public int SkillPointMax;
    public float ParameterMin;
    public float ParameterMax;
}

/// <summary>
/// Has one field for each UserParameterType except Armor, so code that walks the enum must handle
/// that value apart.
/// </summary>
[Serializable]
public class UserParameterInfoSet
{
    public UserParameterInfo Power;
    public UserParameterInfo BulletSpeed;
    public UserParameterInfo Accuracy;
    public UserParameterInfo CoolTime;
    public UserParameterInfo FuelEfficiency;
    public UserParameterInfo MaxMovingSpeed;
}

public enum UserParameterType
{
    Power = 1,
    Armor = 2,
    BulletSpeed = 3,
    Accuracy = 4,
    CoolTime = 5,
    FuelEfficiency = 6,
    MaxMovingSpeed = 7,
}
