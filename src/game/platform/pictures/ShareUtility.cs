/*
 * Passes share requests on to a helper object in Java. OnCreated makes that object and looks up a
 * handle for each Java method used here, and the public methods then call through those handles.
 * They can therefore run only between OnCreated and OnDestroyed, which disposes of the Java
 * object. Which programs are offered is expressed as exclusions handed to the helper; no list of
 * them is held here.
 */
using Quorix.Plugins.CachedJava;

namespace Quorix.Plugins;

/// <summary>Hands a text, a link and a picture to whatever the player shares with.</summary>
public sealed class ShareUtility : Component
{
    /// <summary>
    /// The place in this array is the number of the ActivityType, so both must keep the same order
    /// and length.
    /// </summary>
    static readonly string[] ActivityTypeName = ["com.instagram.android"];

    CachedJavaObject mInstance;
    IJavaMethod mShare,
        mSetTag,
        mSetTwitterFormat,
        mAddExcludePackage,
        mRemoveExcludePackage;

    public enum ActivityType
    {
        Instagram,
    }

    public enum PlaceholderType
    {
        Text,
        URL,
        Image,
    }

    public enum FacebookOption
    {
        Text,
        URL,
        Image,
        Tag,
    }

    protected override void OnCreated()
    {
        mInstance = new CachedJavaObject("jp.quorix.share.ShareHelper");
        mShare = mInstance.CreateMethodCache(
            "share",
            typeof(PhoneObject),
            typeof(string),
            typeof(string),
            typeof(string)
        )!;
        mSetTag = mInstance.CreateMethodCache("setTag", typeof(string))!;
        mSetTwitterFormat = mInstance.CreateMethodCache("setTwitterFormat", typeof(string))!;
        mAddExcludePackage = mInstance.CreateMethodCache("addExcludePackage", typeof(string))!;
        mRemoveExcludePackage = mInstance.CreateMethodCache("removeExcludePackage", typeof(string))!;
    }

    protected override void OnDestroyed() => mInstance.Dispose();

    public void SetTag(string tag) => mInstance.Call(mSetTag, tag);

    public void SetTwitterFormat(string format) => mInstance.Call(mSetTwitterFormat, format);

    public void Share(string message, string url, string imagePath) =>
        mInstance.Call(mShare, AndroidUtility.Activity, message, url, imagePath);

    // Which programs are offered.
    public void AddIncludeType(int type) => CallFor(mRemoveExcludePackage, type);

    /// <summary>
    /// Leaving a program out means adding its package to the exclusions, so the two names run
    /// opposite to the Java methods behind them.
    /// </summary>
    public void RemoveIncludeType(int type) => CallFor(mAddExcludePackage, type);

    // This does something on other systems only.
    public void SetListUpPlaceholder(PlaceholderType type, bool use) { }

    public void SetFacebookUsingOption(FacebookOption type, bool use) { }

    /// <summary>
    /// A number outside the array is dropped silently: 0 gives the first package, while -1 or 1
    /// makes no call.
    /// </summary>
    void CallFor(IJavaMethod method, int type)
    {
        if (type >= 0 && type < ActivityTypeName.Length)
            mInstance.Call(method, ActivityTypeName[type]);
    }
}
