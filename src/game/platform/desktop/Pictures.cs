/*
 * Brings pictures into the game and out of it. ImagePicker gets a file from the camera or the file
 * dialog, BitmapLoader turns a file into text, ImageUtility copies one into the album, and
 * ShareHelper puts text on the clipboard and a picture into a shared folder. Except for sharing,
 * results come back as named reports to a PhoneProxy listener, not as return values.
 */
namespace Brevant.DesktopPhone;

/// <summary>The desktop's window for files, and its camera. Without a camera that is a file as well.</summary>
public sealed class ImagePicker
{
    /// <summary>
    /// Null before a listener is set and after Dispose; a result that arrives then is dropped by
    /// Answer.
    /// </summary>
    PhoneProxy? listener;

    public static object Create(object activity) => new ImagePicker();

    public void SetImagePickerListener(PhoneProxy listener) => this.listener = listener;

    /// <summary>
    /// Without a camera the file dialog takes over, and no permission is needed. With one, a stored
    /// consent opens the camera at once, and otherwise the player is asked first.
    /// </summary>
    public void OpenCamera()
    {
        if (!DeviceCamera.IsThere)
            Open();
        else if (RuntimePermissionManager.HasPermission(this, RuntimePermissionManager.Camera))
            CameraPage.Open(Answer);
        else
            PermissionDialog.Ask(RuntimePermissionManager.Camera, OnAnswered);
    }

    void OnAnswered(bool isGranted)
    {
        // Stored before the camera opens, so the next call skips the question after a yes. After a
        // no, HasPermission stays false and OpenCamera asks again.
        RuntimePermissionManager.Remember(RuntimePermissionManager.Camera, isGranted);
        if (isGranted)
            CameraPage.Open(Answer);
        else
            Answer(null);
    }

    public void Dispose() => listener = null;

    public void Open() => FileDialog.Open("写真", "png;jpg;jpeg", Answer, TellWhatIsMissing);

    void Answer(string? file)
    {
        if (file is null)
            listener?.Report("OnCancel");
        else
            listener?.Report("OnPicked", file);
    }

    /// <summary>
    /// Ends with a cancel, so that the listener still gets an answer when no file can be chosen.
    /// </summary>
    void TellWhatIsMissing()
    {
        UIManager.I.OpenOkDialog("", MessageId.CommonData.FileDialogMissing);
        Answer(null);
    }
}

public static class BitmapLoader
{
    /// <summary>Loads a picture. The listener gets it as Base64, or an empty text.</summary>
    public static void Load(object activity, string path, int longestSide, object listener) =>
        MainThread.Post(() => ((PhoneProxy)listener).Report("OnFinished", Read(path, longestSide)));

    /// <summary>
    /// A missing file and one that can't be decoded end alike: a dialog for the player and an empty
    /// text for the listener.
    /// </summary>
    static string Read(string path, int longestSide)
    {
        if (!File.Exists(path) || Texture.Decode(File.ReadAllBytes(path), longestSide) is not { } picture)
        {
            UIManager.I.OpenOkDialog("", MessageId.CommonData.PictureUnreadable);
            return "";
        }
        // The result is PNG whatever the file's format was. The picture is freed only after its
        // bytes have been taken.
        var text = Convert.ToBase64String(picture.ToPng());
        picture.Free();
        return text;
    }
}

/// <summary>The album is the folder "Brevant" among the player's pictures; a picture there is named by its file.</summary>
public sealed class ImageUtility
{
    const string Album = "Brevant";

    /// <summary>
    /// GetFolderPath returns an empty text when the system has no such folder; the game's data
    /// folder serves then.
    /// </summary>
    public static string GetPictureDirectory() =>
        Environment.GetFolderPath(Environment.SpecialFolder.MyPictures) is { Length: > 0 } pictures
            ? pictures
            : Device.DataFolder;

    public static string GetDCIMDirectory() => GetPictureDirectory();

    public static string GetAppPictureDirectory(object activity) => Path.Combine(GetPictureDirectory(), Album);

    public static string GetAppDCIMDirectory(object activity) => GetAppPictureDirectory(activity);

    public static bool ExistsUri(object activity, string uri) =>
        Uri.TryCreate(uri, UriKind.Absolute, out var file) && file.IsFile && File.Exists(file.LocalPath);

    /// <summary>
    /// No index is updated: the listener gets the address of the file where it already lies, or a
    /// failure if there is none.
    /// </summary>
    public static void MediaScan(object activity, string path, object listener) =>
        Report(listener, File.Exists(path) ? path : null);

    public static void SaveToMediaStore(object activity, string path, string folder, object listener)
    {
        // An empty folder name leaves the album itself as the target.
        var album = Path.Combine(GetAppPictureDirectory(activity), folder);
        try
        {
            Directory.CreateDirectory(album);
            var copy = Path.Combine(album, Path.GetFileName(path));
            // The copy keeps its file name, so a picture of the same name in that folder is
            // replaced.
            File.Copy(path, copy, overwrite: true);
            Report(listener, copy);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            // Disk and access errors become a failed report, so the listener hears of them; other
            // exceptions pass through.
            Logger.Write($"{path} can't be copied to {album}: {error.Message}");
            Report(listener, null);
        }
    }

    static void Report(object listener, string? file) =>
        ((PhoneProxy)listener).Report("OnRegistered", file is not null, file is null ? "" : new Uri(file).AbsoluteUri);
}

/// <summary>A desktop shares by hand: the text lies on the clipboard, and a folder opens, or is named, that holds nothing but shared pictures.</summary>
public sealed class ShareHelper
{
    static string Folder => Path.Combine(Device.CacheFolder, "shared");

    string tag = "";

    public void SetTag(string tag) => this.tag = tag;

    public void SetTwitterFormat(string format) { }

    public void AddExcludePackage(string package) { }

    public void RemoveExcludePackage(string package) { }

    public void Share(object activity, string message, string url, string imagePath) =>
        MainThread.Post(() =>
        {
            // Empty parts leave no blank line: the message "Hi", no address and the tag "#a" give
            // two lines, "Hi" and "#a".
            var text = string.Join('\n', new[] { message, url, tag }.Where(line => !string.IsNullOrEmpty(line)));
            // An empty text would replace what the player has copied himself.
            if (text != "")
                Device.Clipboard = text;
            // Text alone ends here, on the clipboard and without a dialog.
            if (string.IsNullOrEmpty(imagePath))
                return;
            Directory.CreateDirectory(Folder);
            // The picture is moved, not copied, so the caller's path is empty afterwards.
            File.Move(imagePath, Path.Combine(Folder, Path.GetFileName(imagePath)), overwrite: true);
            // The player may share from any screen, so the dialog lies above all of them.
            var texts = MessageDataManager.I;
            // When the folder can't be opened, the message names its path so that the player can
            // find it.
            var place = Device.OpenFolder(Folder)
                ? texts.GetMessage(MessageId.CommonData.SharedFolderOpened)
                : texts.GetMessage(MessageId.CommonData.SharedFolder, Folder);
            UIManager.I.OpenSystemDialog(
                "",
                texts.GetMessage(
                    text == "" ? MessageId.CommonData.SharedPicture : MessageId.CommonData.SharedPictureAndText,
                    place
                )
            );
        });
}
