/*
 * Fetches the legal texts and records the user's agreement to the terms. Each call returns its own
 * wrapper type around an array of NewsContent blocks, so one page view can draw them all. The
 * wrappers have the same shape but stay distinct types, which lets the compiler catch a text put
 * in the wrong place.
 */
using Quorix.Net;

namespace Brevant.Net;

/// <summary>
/// Passes authorize: false, so it can be sent before there is an account. The request is empty and
/// doesn't say which text was agreed to.
/// </summary>
public class TosAgreeTermsApi()
    : Api<TosAgreeTermsRequest, TosAgreeTermsResponse>(ApiMethod.Post, "/api/tos/agree-terms", authorize: false),
        IApiRuravazoRetryable;

[Serializable]
public class TosAgreeTermsRequest;

[Serializable]
public class TosAgreeTermsResponse : ResponseBase;

public class TosTermsApi()
    : Api<TosTermsRequest, TosTermsResponse>(ApiMethod.Get, "/api/tos/terms", authorize: false),
        IApiRuravazoRetryable;

[Serializable]
public class TosTermsRequest;

[Serializable]
public class TosTermsResponse : ResponseBase
{
    public Terms Terms;
}

public class TosLicenceApi()
    : Api<TosLicenceRequest, TosLicenceResponse>(ApiMethod.Get, "/api/tos/licence", authorize: false),
        IApiRuravazoRetryable;

[Serializable]
public class TosLicenceRequest;

[Serializable]
public class TosLicenceResponse : ResponseBase
{
    public Licence Licence;
}

/// <summary>
/// This call and TosSettlementApi leave authorize at its default, while the other calls for texts
/// pass false.
/// </summary>
public class TosCommerceApi()
    : Api<TosCommerceRequest, TosCommerceResponse>(ApiMethod.Get, "/api/tos/commerce"),
        IApiRuravazoRetryable;

[Serializable]
public class TosCommerceRequest;

[Serializable]
public class TosCommerceResponse : ResponseBase
{
    public Commerce Commerce;
}

public class TosSettlementApi()
    : Api<TosSettlementRequest, TosSettlementResponse>(ApiMethod.Get, "/api/tos/settlement"),
        IApiRuravazoRetryable;

[Serializable]
public class TosSettlementRequest;

[Serializable]
public class TosSettlementResponse : ResponseBase
{
    public Settlement Settlement;
}

public class TosGoldTermsApi()
    : Api<TosGoldTermsRequest, TosGoldTermsResponse>(ApiMethod.Get, "/api/tos/gold-terms", authorize: false),
        IApiRuravazoRetryable;

[Serializable]
public class TosGoldTermsRequest;

[Serializable]
public class TosGoldTermsResponse : ResponseBase
{
    public GoldTerms GoldTerms;
}

public class TosPaidLiveDisclaimerApi()
    : Api<TosPaidLiveDisclaimerRequest, TosPaidLiveDisclaimerResponse>(
        ApiMethod.Get,
        "/api/tos/paid-live-disclaimer",
        authorize: false
    ),
        IApiRuravazoRetryable;

/// <summary>
/// The only request here with fields, as this text depends on the item it is shown for.
/// </summary>
[Serializable]
public class TosPaidLiveDisclaimerRequest
{
    public CommonItemType Type;
    /// <summary>
    /// Null for an item type that needs no id, which is not the same as sending 0.
    /// </summary>
    public int? Id;
}

[Serializable]
public class TosPaidLiveDisclaimerResponse : ResponseBase
{
    public PaidLiveDisclaimer Disclaimer;
}

[Serializable]
public class Terms
{
    /// <summary>
    /// The blocks are shown in array order, so keep that order when copying or filtering them.
    /// </summary>
    public NewsContent[] Contents;
}

[Serializable]
public class Licence
{
    public NewsContent[] Contents;
}

[Serializable]
public class Commerce
{
    public NewsContent[] Contents;
}

[Serializable]
public class Settlement
{
    public NewsContent[] Contents;
}

[Serializable]
public class GoldTerms
{
    public NewsContent[] Contents;
}

[Serializable]
public class PaidLiveDisclaimer
{
    public NewsContent[] Contents;
}
