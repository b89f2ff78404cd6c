/*
 * Declares the calls that fetch the contact form, send a message from it and report client errors,
 * singly or in batches. Fetching the form is a GET with `authorize: false`; the others are POSTs
 * that leave authorization at its default. The contact calls take the retry limit of
 * `IApiRuravazoRetryable`, while the error reports pass `ignoreError: true` instead.
 */
using Quorix.Net;

namespace Brevant.Net;

public class ContactFormApi()
    : Api<ContactFormRequest, ContactFormResponse>(ApiMethod.Get, "/api/contact/form", authorize: false),
        IApiRuravazoRetryable;

[Serializable]
public class ContactFormRequest;

[Serializable]
public class ContactFormResponse : ResponseBase
{
    public ContactFormInfo ContactFormInfo;
}

public class ContactSendApi()
    : Api<ContactSendRequest, ContactSendResponse>(ApiMethod.Post, "/api/contact/send"),
        IApiRuravazoRetryable;

[Serializable]
public class ContactSendRequest
{
    /// <summary>
    /// The form's answer offers values of this same enum in `ContactTypeInfo`, each with a name to
    /// show.
    /// </summary>
    public ContactType ContactType;
    public string ContactCategory;
    public string ApplicationType;
    public string MailAddress;
    public string Description;
    public SendContactForm SendContactForm;
}

[Serializable]
public class ContactSendResponse : ResponseBase;

public class ContactSendBetaApi()
    : Api<ContactSendBetaRequest, ContactSendBetaResponse>(ApiMethod.Post, "/api/contact/send-beta"),
        IApiRuravazoRetryable;

[Serializable]
public class ContactSendBetaRequest
{
    public string EmployeeNumber;
    public string AppName;
    public string AssetServerName;
    public string Filename;
    public byte[] File;
    /// <summary>
    /// Base64 takes 4 characters for every 3 bytes, so a file of 300 bytes becomes 400 characters
    /// here.
    /// </summary>
    public string Base64File;
    public string Description;
    public string DateAndTime;
    public string Frequency;
    public string Latitude;
    public string Longitude;
    public string BuildNumber;
}

[Serializable]
public class ContactSendBetaResponse : ResponseBase;

public class ClientErrorRegisterApi()
    : Api<ClientErrorRegisterRequest, ClientErrorRegisterResponse>(
        ApiMethod.Post,
        "/api/client-error/register",
        ignoreError: true
    );

[Serializable]
public class ClientErrorRegisterRequest
{
    public string Message;
    public string Trace;
    public string BuildVersion;
    public string Tag;
    public DateTime OccurredAt;
    public string IconEmoji;
}

[Serializable]
public class ClientErrorRegisterResponse : ResponseBase;

public class ClientErrorRegisterMultipleApi()
    : Api<ClientErrorRegisterMultipleRequest, ClientErrorRegisterMultipleResponse>(
        ApiMethod.Post,
        "/api/client-error/register-multiple",
        ignoreError: true
    );

[Serializable]
public class ClientErrorRegisterMultipleRequest
{
    /// <summary>
    /// Each entry has the same fields as `ClientErrorRegisterRequest`; a field added to one is not
    /// added to the other.
    /// </summary>
    public ClientErrorInfo[] ClientErrorInfos;
}

[Serializable]
public class ClientErrorRegisterMultipleResponse : ResponseBase
{
    /// <summary>The client keeps its errors for so long before it sends the next ones.</summary>
    public int NextRequestIntervalSeconds;
    public int NextMaxNumOfErrors;
}

[Serializable]
public class ContactFormInfo
{
    public ContactTypeInfo[] ContactTypeInfos;
    public string[] ContactCategories;
    public string[] ApplicationTypes;
}

[Serializable]
public class ContactTypeInfo
{
    public ContactType ContactType;
    public string ContactTypeName;
}

/// <summary>
/// Starts at 1, so a `ContactType` that was never set is 0 and matches no member.
/// </summary>
public enum ContactType
{
    Game = 1,
    Opinion = 2,
    Gold = 3,
    Report = 4,
    Company = 5,
    DataMigration = 6,
}

[Serializable]
public class ClientErrorInfo
{
    public string Message;
    public string Trace;
    public string BuildVersion;
    public string Tag;
    /// <summary>
    /// Errors may wait on the client before a batch goes out, so the time of arrival does not tell
    /// when they happened.
    /// </summary>
    public DateTime OccurredAt;
    public string IconEmoji;
}
