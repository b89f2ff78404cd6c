/*
 * Carries out the Android side of `ImageUtility`: finding picture folders, checking album entries
 * and registering files, through static methods of one Java class. The constructor looks these
 * methods up once, and the calls then pass the cached handles. Registration is asynchronous: Java
 * reports to an `ImageRegisterListener`, which hands the result to `PluginCallbackManager`. That
 * manager has to be initialized beforehand, which `ImageUtility` does before it calls the
 * registering methods.
 */
using Quorix.Plugins.CachedJava;

namespace Quorix.Plugins;

public sealed class AndroidImageUtility : IImageUtilityImpl
{
    readonly CachedJavaObject mUtility = new("jp.quorix.imageutility.ImageUtility");
    readonly IJavaMethod mMediaScan,
        mSaveToMediaStore;
    readonly IJavaMethod<string> mGetPictureDirMethod,
        mGetDCIMDirMethod,
        mGetAppPictureDirMethod,
        mGetAppDCIMDirMethod;
    readonly IJavaMethod<bool> mExistUriMethod;

    public AndroidImageUtility()
    {
        // The types listed in each lookup are the Java method's parameters in order, with
        // `PhoneObject` for the activity and the listener. They have to match the arguments of the
        // calls below.
        mMediaScan = mUtility.CreateStaticMethodCache(
            "mediaScan",
            typeof(PhoneObject),
            typeof(string),
            typeof(PhoneObject)
        )!;
        mSaveToMediaStore = mUtility.CreateStaticMethodCache(
            "saveToMediaStore",
            typeof(PhoneObject),
            typeof(string),
            typeof(string),
            typeof(PhoneObject)
        )!;
        mGetPictureDirMethod = mUtility.CreateStaticMethodCache<string>("getPictureDirectory");
        mGetDCIMDirMethod = mUtility.CreateStaticMethodCache<string>("getDCIMDirectory");
        mGetAppPictureDirMethod = mUtility.CreateStaticMethodCache<string>(
            "getAppPictureDirectory",
            typeof(PhoneObject)
        );
        mGetAppDCIMDirMethod = mUtility.CreateStaticMethodCache<string>("getAppDCIMDirectory", typeof(PhoneObject));
        mExistUriMethod = mUtility.CreateStaticMethodCache<bool>("existsUri", typeof(PhoneObject), typeof(string));
    }

    sealed class ImageRegisterListener(string mFilePath, ImageUtility.SaveResultHandler mCompleteCallback)
        : PhoneProxy("jp.quorix.imageutility.ImageUtility$OnImageRegisterListener")
    {
        /// <summary>
        /// `SaveInfo` is built for a failed registration too, so a receiver has to go by `result`
        /// and not by whether `info` is null. The path is the one given to the listener, since Java
        /// reports just the result and the URI.
        /// </summary>
        public void OnRegistered(bool result, string uri) =>
            PluginCallbackManager.AddCallback(() =>
                mCompleteCallback(result, new ImageUtility.SaveInfo(mFilePath, uri))
            );
    }

    /// <summary>
    /// The shared folders need no activity, while the app's own ones do. The last case serves
    /// `AppPicture` and also any value outside the enum.
    /// </summary>
    public string GetDirectory(ImageUtility.DirectoryType type) =>
        type switch
        {
            ImageUtility.DirectoryType.Picture => mUtility.Call(mGetPictureDirMethod),
            ImageUtility.DirectoryType.DCIM => mUtility.Call(mGetDCIMDirMethod),
            ImageUtility.DirectoryType.AppDCIM => mUtility.Call(mGetAppDCIMDirMethod, AndroidUtility.Activity),
            _ => mUtility.Call(mGetAppPictureDirMethod, AndroidUtility.Activity),
        };

    public bool ExistsImageUri(string uri) => mUtility.Call(mExistUriMethod, AndroidUtility.Activity, uri);

    /// <summary>
    /// Goes back through `ImageUtility`, which writes the PNG and then calls `RegisterPhotoLibrary`
    /// below. If the file can't be written, the callback gets false and null without a call to
    /// Java.
    /// </summary>
    public void CaptureWithRegister(
        string saveDir,
        ImageUtility.SaveResultHandler callback,
        bool useNativeCapture,
        Camera? camera
    )
    {
        // Without a camera this reads the screen, so the call has to come at the frame's end.
        var picture = ImageUtility.Capture(camera);
        ImageUtility.SaveTextureWithRegister(picture, saveDir, callback);
        // The captured texture belongs to this method. It can be freed although the registration
        // may still be running, because the PNG is already written and the listener needs just its
        // path.
        picture.Free();
    }

    /// <summary>
    /// Announces the file where it lies, so it has to stay there for the album entry to remain
    /// usable.
    /// </summary>
    public void RegisterPhotoLibrary(string filePath, ImageUtility.SaveResultHandler callback) =>
        mUtility.Call(mMediaScan, AndroidUtility.Activity, filePath, new ImageRegisterListener(filePath, callback));

    /// <summary>
    /// Java gets a path and not the contents, so the file has to exist until the listener answers.
    /// `ImageUtility` therefore deletes its temporary files inside the callback.
    /// </summary>
    public void RegisterFileToPhotoLibrary(string filePath, ImageUtility.SaveResultHandler callback) =>
        mUtility.Call(
            mSaveToMediaStore,
            AndroidUtility.Activity,
            filePath,
            "",
            new ImageRegisterListener(filePath, callback)
        );
}
