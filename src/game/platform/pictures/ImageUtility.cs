namespace Quorix.Plugins;

/// <summary>Pictures of the screen and of cameras, as files and in the device's own album.</summary>
public static class ImageUtility
{
    const string FileNameFormat = "yyMMddHHmmssff";

    static IImageUtilityImpl Impl => field ??= new AndroidImageUtility();

    public enum DirectoryType
    {
        Picture,
        DCIM,
        AppPicture,
        AppDCIM,
    }

    /// <summary>The album's own name for the picture stands in `Uri`.</summary>
    public sealed record SaveInfo(string FilePath, string Uri);

    /// <summary>Called on the main thread. `info` is null when nothing was registered.</summary>
    public delegate void SaveResultHandler(bool result, SaveInfo? info);

    public static string GetDirectory(DirectoryType type) => Impl.GetDirectory(type);

    public static bool ExistsImageUri(string uri) => Impl.ExistsImageUri(uri);

    /// <summary>Takes a picture as large as the screen, which belongs to the caller. Without a camera it is the screen itself, which can only be read at the frame's end.</summary>
    public static Texture Capture(Camera? camera = null)
    {
        if (camera is null)
            return Screen.Capture();
        var target = RenderTexture.Borrow(Screen.WindowWidth, Screen.WindowHeight, TextureFormat.Rgba8, depth: true);
        var before = camera.Target;
        try
        {
            camera.Target = target;
            camera.Draw();
            return target.Read();
        }
        finally
        {
            camera.Target = before;
            target.Release();
        }
    }

    public static void CaptureWithRegister(
        string saveDir,
        SaveResultHandler callback,
        bool useNativeCapture = false,
        Camera? camera = null
    ) => Impl.CaptureWithRegister(saveDir, callback, useNativeCapture, camera);

    public static void SaveTextureWithRegister(Texture texture, string saveDir, SaveResultHandler callback)
    {
        var file = SaveTexture(texture, saveDir);
        if (file.Length == 0)
            callback(false, null);
        else
            RegisterPhotoLibrary(file, callback);
    }

    /// <summary>Registers a picture in the album, without moving its file.</summary>
    public static void RegisterPhotoLibrary(string filePath, SaveResultHandler callback)
    {
        PluginCallbackManager.Initialize();
        Impl.RegisterPhotoLibrary(filePath, callback);
    }

    /// <summary>Saves a picture, named after the time. Returns its path, or an empty text when it couldn't be written.</summary>
    public static string SaveTexture(Texture texture, string saveDir)
    {
        try
        {
            Directory.CreateDirectory(saveDir);
            var file = Path.Combine(saveDir, DateTime.Now.ToString(FileNameFormat) + ".png");
            File.WriteAllBytes(file, texture.ToPng());
            return file;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            return "";
        }
    }

    /// <summary>Copies the picture into the album.</summary>
    public static void RegisterTextureToPhotoLibrary(Texture texture, SaveResultHandler callback)
    {
        var file = SaveTexture(texture, Device.CacheFolder);
        if (file.Length == 0)
        {
            callback(false, null);
            return;
        }
        Register(file, (result, info) =>
        {
            File.Delete(file);
            callback(result, info);
        });
    }

    /// <summary>Copies the file into the album. With `deleteFile` the original is deleted before the callback, if the copy succeeded.</summary>
    public static void RegisterFileToPhotoLibrary(string filePath, bool deleteFile, SaveResultHandler callback) =>
        Register(filePath, (result, info) =>
        {
            if (deleteFile && result)
                File.Delete(filePath);
            callback(result, info);
        });

    static void Register(string file, SaveResultHandler callback)
    {
        PluginCallbackManager.Initialize();
        Impl.RegisterFileToPhotoLibrary(file, callback);
    }
}

public interface IImageUtilityImpl
{
    string GetDirectory(ImageUtility.DirectoryType type);
    bool ExistsImageUri(string uri);
    void CaptureWithRegister(
        string saveDir,
        ImageUtility.SaveResultHandler callback,
        bool useNativeCapture,
        Camera? camera
    );
    void RegisterPhotoLibrary(string filePath, ImageUtility.SaveResultHandler callback);
    void RegisterFileToPhotoLibrary(string filePath, ImageUtility.SaveResultHandler callback);
}
