namespace Brevant.Net;

/// <summary>Addresses of a live's media, and the keys to them.</summary>
[Serializable]
public class CdnResource
{
    public CdnCredential[] CdnCredentials;
    public string MasterPlaylistPath;
    public string BaseUrl;
}

[Serializable]
public class CdnCredential
{
    public string Key;
    public string Value;
}

[Serializable]
public class CdnCredentialFile
{
    public string Path;
    public int Version;
    public CdnCredential[] Credentials;
}
