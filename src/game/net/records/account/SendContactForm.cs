/*
 * Collects one support message with the device details and the answers that some kinds of message
 * ask for. ContactType and ContactCategory say what it is about, and the fields that don't apply
 * stay null.
 */
namespace Brevant.Net;

/// <summary>What a user writes to support.</summary>
[Serializable]
public partial class SendContactForm
{
    public ContactType ContactType;
    public ContactCategory ContactCategory;
    public string OsVersion;
    public string AppVersion;
    public string ModelName;
    public string MailAddress;
    /// <summary>
    /// Dates and ranks are plain strings here, so nothing in the type checks their format.
    /// </summary>
    public string GoldPurchaseDate;
    public string ViolationDate;
    public string ViolationUserName;
    public string DataMigrationUserName;
    public string DataMigrationRank;
    public string DataMigrationBirthday;
    public string DataMigrationGameStartDate;
    public string DataMigrationGamePlayDeviceInfo;
    public string DataMigrationPurchaseInfo;
    public string CompanyName;
    public string DepartmentName;
    public string PersonInChargeName;
    public string PcMailAddress;
    public string PhoneNumber;
    public string ContactText;
}

/// <summary>
/// Values run in groups: 1 to 4 game, 5 to 7 gold, 8 and 9 reports.
/// </summary>
public enum ContactCategory
{
    GameMap = 1,
    GameLive = 2,
    GameMyRoom = 3,
    GameOther = 4,
    GoldNotReflected = 5,
    GoldChangeAge = 6,
    GoldParentalSetting = 7,
    ReportProfile = 8,
    ReportGamePlay = 9,
}
