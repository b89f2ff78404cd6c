/*
 * Fetches one master table per call: the request picks it by platform, version and type, and the
 * response carries it in a FixedDataList.
 */
using Quorix.Net;

namespace Brevant.Net;

public class FixedDataLoadApi()
    : Api<FixedDataLoadRequest, FixedDataLoadResponse>(ApiMethod.Get, "/api/fixed-data/load", authorize: false),
        IApiRuravazoRetryable
{
    /// <summary>
    /// Replaces the interface's default retry count, which classes without this method keep.
    /// </summary>
    public int GetRuravazoMaxRetry() => 1;
}

[Serializable]
public class FixedDataLoadRequest
{
    public FixedDataPlatformType FixedDataPlatformType;
    public int FixedDataVersion;
    public FixedDataType RequestFixedDataType;
}

[Serializable]
public class FixedDataLoadResponse : ResponseBase
{
    public FixedDataList FixedDataList;
}
