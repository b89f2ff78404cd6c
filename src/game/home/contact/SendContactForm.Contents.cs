/*
 * Holds the rules of the contact form as tables and switches, apart from the screens that draw it.
 * A type leads to its categories and rows, and a category leads to a fuller set of rows that
 * replaces the type's. Texts are read and written by reflection: the name of a ContentsType value
 * picks the field of this class, so the screens can treat text rows alike. Validity is judged row
 * by row on the stored text, which means that a text must be set before it is checked.
 */
using System.Reflection;
using System.Text.RegularExpressions;
using Type = Brevant.Net.ContactType;

namespace Brevant.Net;

/// <summary>Which rows the form has for each type and category, and which entries are valid.</summary>
public partial class SendContactForm
{
    /// <summary>
    /// Lists capital letters only, so a match depends on RegexOptions.IgnoreCase, which
    /// IsInputContents passes.
    /// </summary>
    public const string MailAddressPattern = @"^[A-Z0-9._%+-]+@[A-Z0-9.-]+\.[A-Z]{2,4}$";

    /// <summary>The rows of the form. Text rows have the names of the fields that they fill.</summary>
    public enum ContentsType
    {
        /// <summary>
        /// The numbers matter: UIMenuContactConfirm uses them as indexes into its arrays, and
        /// FieldOf takes whatever lies above ContactCategory for a text row. The two choices must
        /// therefore stay lowest, and moving a value means moving the confirm screen's entries too.
        /// </summary>
        ContactType = 0,
        ContactCategory = 1,
        MailAddress = 2,
        GoldPurchaseDate = 3,
        ViolationDate = 4,
        ViolationUserName = 5,
        CompanyName = 6,
        DepartmentName = 7,
        PersonInChargeName = 8,
        PcMailAddress = 9,
        PhoneNumber = 10,
        DataMigrationRank = 11,
        DataMigrationBirthday = 12,
        DataMigrationGameStartDate = 13,
        DataMigrationGamePlayDeviceInfo = 14,
        DataMigrationPurchaseInfo = 15,
        DataMigrationUserName = 16,
        ContactText = 17,
    }

    /// <summary>The types in the order in which they are offered.</summary>
    public static readonly Type[] ContactTypes =
    [
        Type.Game,
        Type.DataMigration,
        Type.Gold,
        Type.Report,
        Type.Opinion,
        Type.Company,
    ];

    /// <summary>Types without any are answered at once.</summary>
    public static readonly Dictionary<Type, ContactCategory[]> ContactCategoryDic = new()
    {
        [Type.Game] =
        [
            Net.ContactCategory.GameMap,
            Net.ContactCategory.GameLive,
            Net.ContactCategory.GameMyRoom,
            Net.ContactCategory.GameOther,
        ],
        [Type.Gold] =
        [
            Net.ContactCategory.GoldNotReflected,
            Net.ContactCategory.GoldChangeAge,
            Net.ContactCategory.GoldParentalSetting,
        ],
        [Type.Report] = [Net.ContactCategory.ReportProfile, Net.ContactCategory.ReportGamePlay],
        [Type.Opinion] = [],
        [Type.Company] = [],
        [Type.DataMigration] = [],
    };

    /// <summary>
    /// These rows are shown but may stay blank. For DataMigration that leaves MailAddress and
    /// DataMigrationUserName as the two that must be filled.
    /// </summary>
    static readonly ContentsType[] NotNeeded =
    [
        ContentsType.DepartmentName,
        ContentsType.DataMigrationRank,
        ContentsType.DataMigrationBirthday,
        ContentsType.DataMigrationGameStartDate,
        ContentsType.DataMigrationGamePlayDeviceInfo,
        ContentsType.DataMigrationPurchaseInfo,
    ];

    /// <summary>
    /// Game, Gold and Report fall to the last case and get nothing but the category choice; their
    /// other rows follow from the overload below once a category is picked.
    /// </summary>
    public static ContentsType[] ContentsOf(Type type) =>
        type switch
        {
            Type.Opinion => [ContentsType.MailAddress, ContentsType.ContactText],
            Type.Company =>
            [
                ContentsType.CompanyName,
                ContentsType.DepartmentName,
                ContentsType.PersonInChargeName,
                ContentsType.PcMailAddress,
                ContentsType.PhoneNumber,
                ContentsType.ContactText,
            ],
            Type.DataMigration =>
            [
                ContentsType.MailAddress,
                ContentsType.DataMigrationUserName,
                ContentsType.DataMigrationRank,
                ContentsType.DataMigrationBirthday,
                ContentsType.DataMigrationGameStartDate,
                ContentsType.DataMigrationGamePlayDeviceInfo,
                ContentsType.DataMigrationPurchaseInfo,
            ],
            _ => [ContentsType.ContactCategory],
        };

    /// <summary>
    /// ContactCategory is repeated in each case because the result replaces the earlier rows;
    /// without it the pull-down would vanish as soon as something was chosen in it.
    /// </summary>
    public static ContentsType[] ContentsOf(ContactCategory category) =>
        category switch
        {
            Net.ContactCategory.GoldNotReflected =>
            [
                ContentsType.ContactCategory,
                ContentsType.MailAddress,
                ContentsType.GoldPurchaseDate,
                ContentsType.ContactText,
            ],
            Net.ContactCategory.ReportProfile or Net.ContactCategory.ReportGamePlay =>
            [
                ContentsType.ContactCategory,
                ContentsType.MailAddress,
                ContentsType.ViolationDate,
                ContentsType.ViolationUserName,
                ContentsType.ContactText,
            ],
            _ => [ContentsType.ContactCategory, ContentsType.MailAddress, ContentsType.ContactText],
        };

    public static string GetContactTypeName(Type type) => TextOf($"ContactType_{type}_Name");

    /// <summary>Null means that nothing was chosen yet.</summary>
    public static string GetContactTypeDescription(Type? type) =>
        TextOf($"ContactType_{type?.ToString() ?? "None"}_Description");

    public static string GetContactCategoryName(ContactCategory category) => TextOf($"ContactCategory_{category}_Name");

    /// <summary>
    /// Does nothing for the type and category rows, which have no text field; they are set through
    /// their own members.
    /// </summary>
    public void SetContentText(ContentsType type, string text) => FieldOf(type)?.SetValue(this, text);

    /// <summary>
    /// Gives "" for a row without a field as well as for a field that is still null, so callers
    /// needn't check for null.
    /// </summary>
    public string GetContentText(ContentsType type) => FieldOf(type)?.GetValue(this) as string ?? "";

    /// <summary>Returns whether the text of this row can be sent.</summary>
    public bool IsInputContents(ContentsType type) =>
        type is ContentsType.MailAddress or ContentsType.PcMailAddress
            ? Regex.IsMatch(GetContentText(type), MailAddressPattern, RegexOptions.IgnoreCase)
            : FieldOf(type) is null || NotNeeded.Contains(type) || GetContentText(type).Trim() != "";

    /// <summary>
    /// GetField finds public fields by exact name and gives null for others. If a field is renamed
    /// without its enum value, there is no error: its text is dropped and, except for the two mail
    /// rows, the row passes as valid.
    /// </summary>
    static FieldInfo? FieldOf(ContentsType type) =>
        type > ContentsType.ContactCategory ? typeof(SendContactForm).GetField(type.ToString()) : null;

    /// <summary>
    /// Enum.Parse throws on an unknown name, so a new type or category needs entries in
    /// MessageId.EnumData that follow the patterns above.
    /// </summary>
    static string TextOf(string name) => MessageDataManager.I.GetMessage(Enum.Parse<MessageId.EnumData>(name));
}
