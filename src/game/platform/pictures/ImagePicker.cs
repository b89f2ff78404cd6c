/*
 * Opens the Java picture picker or camera and gives the caller either the file's path or a decoded
 * texture. The `Open` and `OpenCamera` overloads store the callbacks and then start Java, whose
 * listeners come back through `PluginCallbackManager`. `OnPicked` chooses the way on: with a
 * texture callback set, the path goes to a Java loader and its answer to `CreateTexture`;
 * otherwise the path itself is the result. Both ways finish in `End` or `Failed`, which reset the
 * shared state before they call out.
 */
using Quorix.Plugins.CachedJava;

namespace Quorix.Plugins;

/// <summary>Lets the player choose a picture or take one. A new request replaces one that hasn't ended; of the two callbacks one runs, once.</summary>
public sealed class ImagePicker : Component
{
    CachedJavaObject? mImagePicker;
    /// <summary>
    /// The first three are set by `Picker` and the last by `LoadImage`, so they may be used only
    /// after those have run.
    /// </summary>
    IJavaMethod mOpen,
        mOpenCamera,
        mDispose,
        mLoadBitmap;
    CachedJavaClassObject? mBitmapLoader;
    Action<string>? mSelectCallback;
    /// <summary>
    /// Also selects the mode: not null means that the caller wants a texture and not a path.
    /// </summary>
    Action<Texture>? mCreateTexCallback;
    Action? mFailedCallback;
    /// <summary>
    /// Used just when a texture is loaded; requests for a path leave it as it was.
    /// </summary>
    int mMaxSize = -1;

    /// <summary>
    /// Stays true while a chosen picture is being loaded, and falls when `End` or `Failed` runs.
    /// </summary>
    public bool IsLoading { get; private set; }

    sealed class ImagePickerListener(ImagePicker mImagePicker)
        : PhoneProxy("jp.quorix.imagepicker.ImagePicker$ImagePickerListener")
    {
        public void OnPicked(string path) => PluginCallbackManager.AddCallback(() => mImagePicker.OnPicked(path));

        public void OnCancel() => PluginCallbackManager.AddCallback(mImagePicker.Failed);
    }

    sealed class BitmapLoaderListener(ImagePicker mImagePicker)
        : PhoneProxy("jp.quorix.imagepicker.BitmapLoader$BitmapLoaderListener")
    {
        public void OnFinished(string picture) =>
            PluginCallbackManager.AddCallback(() => mImagePicker.CreateTexture(picture));
    }

    /// <summary>Calls back with the path of the chosen file.</summary>
    public void Open(Action<string> success, Action? failed)
    {
        SetCallbacks(success, null, failed);
        OpenImpl();
    }

    /// <summary>Calls back with the picture, its longer side at most `maxSize` pixels. It belongs to the caller.</summary>
    public void Open(int maxSize, Action<Texture> success, Action? failed)
    {
        mMaxSize = maxSize;
        SetCallbacks(null, success, failed);
        OpenImpl();
    }

    public void OpenCamera(Action<string> success, Action? failed)
    {
        SetCallbacks(success, null, failed);
        OpneCameraImpl();
    }

    /// <summary>
    /// As with `Open`, the texture passed to `success` belongs to the caller, who has to free it.
    /// </summary>
    public void OpenCamera(int maxSize, Action<Texture> success, Action? failed)
    {
        mMaxSize = maxSize;
        SetCallbacks(null, success, failed);
        OpneCameraImpl();
    }

    /// <summary>
    /// Called directly, it opens the picker with whatever callbacks are stored; after a finished
    /// request there are none.
    /// </summary>
    public void OpenImpl()
    {
        var picker = Picker();
        picker.Call(mOpen);
        IsLoading = true;
    }

    public void OpneCameraImpl()
    {
        var picker = Picker();
        picker.Call(mOpenCamera);
        IsLoading = true;
    }

    /// <summary>
    /// Drops the answer but doesn't close the picker: `IsLoading` stays true until Java reports
    /// back.
    /// </summary>
    public void ClearCallback() => SetCallbacks(null, null, null);

    void SetCallbacks(Action<string>? select, Action<Texture>? create, Action? failed)
    {
        mSelectCallback = select;
        mCreateTexCallback = create;
        mFailedCallback = failed;
    }

    protected override void OnDestroyed()
    {
        // Comes first, so that an answer already queued finds no callback to run.
        ClearCallback();
        // `mDispose` is set whenever `mImagePicker` is, and the Java side must be told before its
        // wrapper is disposed in the next line.
        mImagePicker?.Call(mDispose);
        mImagePicker?.Dispose();
        mBitmapLoader?.Dispose();
    }

    CachedJavaObject Picker()
    {
        // The Java picker is created on first use and kept, so its listener is attached once and
        // serves later requests too.
        if (mImagePicker is not null)
            return mImagePicker;
        // The listeners deliver through this manager, so it has to be ready before Java can
        // answer.
        PluginCallbackManager.Initialize();
        using var pickers = new PhoneClass("jp.quorix.imagepicker.ImagePicker");
        mImagePicker = pickers.Call<PhoneObject>("create", AndroidUtility.Activity);
        mImagePicker.JavaObject.Call("setImagePickerListener", new ImagePickerListener(this));
        mOpen = mImagePicker.CreateMethodCache("open")!;
        mOpenCamera = mImagePicker.CreateMethodCache("openCamera")!;
        mDispose = mImagePicker.CreateMethodCache("dispose")!;
        return mImagePicker;
    }

    void OnPicked(string path)
    {
        // Looked at when the answer comes, not when the picker opens. After `ClearCallback` both
        // callbacks are null, and `End` then just resets the state.
        if (mCreateTexCallback is not null)
            LoadImage(path);
        else
            End(mSelectCallback, path);
    }

    void LoadImage(string path)
    {
        if (mBitmapLoader is null)
        {
            mBitmapLoader = new CachedJavaClassObject("jp.quorix.imagepicker.BitmapLoader");
            mLoadBitmap = mBitmapLoader.CreateStaticMethodCache(
                "load",
                typeof(PhoneObject),
                typeof(string),
                typeof(int),
                typeof(PhoneObject)
            )!;
        }
        mBitmapLoader.Call(mLoadBitmap, AndroidUtility.Activity, path, mMaxSize, new BitmapLoaderListener(this));
    }

    void CreateTexture(string picture)
    {
        // The loader sends the image file's bytes as Base64 text; an empty text means no picture
        // and leads to `Failed`.
        var texture = picture.Length > 0 ? Texture.Decode(Convert.FromBase64String(picture)) : null;
        if (texture is not null && mCreateTexCallback is not null)
            End(mCreateTexCallback, texture);
        else
        {
            // Reached with a texture when the callbacks were cleared while it loaded. Nobody takes
            // it over then, so it has to be freed here.
            texture?.Free();
            Failed();
        }
    }

    void Failed()
    {
        // Kept in a local because `ClearCallback` empties the field. Clearing before the call lets
        // the callback open the picker again without losing its new callbacks or `IsLoading`.
        var failed = mFailedCallback;
        IsLoading = false;
        ClearCallback();
        failed?.Invoke();
    }

    /// <summary>
    /// `success` was read from its field when the argument was passed, so clearing the fields below
    /// doesn't affect it. The order matters as in `Failed`.
    /// </summary>
    void End<T>(Action<T>? success, T result)
    {
        IsLoading = false;
        ClearCallback();
        success?.Invoke(result);
    }
}
