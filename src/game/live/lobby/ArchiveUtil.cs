/*
 * Names, lists and deletes archive files in one folder below the app's external files directory.
 * New names come from the clock, and the listing methods share Files, which puts names ending in
 * "__tmp" behind the others. RotateFile limits the files by count and DeleteOldFile by age; both
 * create the folder first, because listing a missing one throws.
 */
namespace Brevant;

/// <summary>The files of recorded archives on this device.</summary>
public static class ArchiveUtil
{
    public static readonly string Extension = ".bytes",
        RootPath = "RecordArchiveData";
    public static readonly int DaysUntilDeleteFile = 3;

    /// <summary>The oldest first.</summary>
    public class FileInfoComparer : IComparer<FileInfo>
    {
        /// <summary>
        /// A null entry comes before the others, as Nullable.Compare ranks null lowest.
        /// </summary>
        public int Compare(FileInfo? a, FileInfo? b) => Nullable.Compare(a?.CreationTime, b?.CreationTime);
    }

    public static string GetDir() => Path.Combine(AppNativeUtil.GetExternalFilesDir(), RootPath);

    /// <summary>
    /// Local time down to the second, so calls within the same second give the same name.
    /// </summary>
    public static string CreateFileID() => DateTime.Now.ToString("yyMMdd_HHmmss");

    public static string CreateFilePath() => CreateFilePath(CreateFileID());

    public static string CreateFilePath(string fileName) => Path.Combine(GetDir(), fileName + Extension);

    /// <summary>The names, those of unfinished files last.</summary>
    public static string[] GetFileList() =>
        [.. Files("*" + Extension).Select(file => Path.GetFileNameWithoutExtension(file.Name))];

    /// <summary>Null when there is no file.</summary>
    public static string? GetLatestCreationFilePath() =>
        Directory.Exists(GetDir()) ? Files("*" + Extension).MaxBy(file => file.CreationTime)?.FullName : null;

    /// <summary>Deletes all but the newest `maxCount` files.</summary>
    public static void RotateFile(int maxCount)
    {
        Directory.CreateDirectory(GetDir());
        // Sorted by age again, so that SkipLast spares the newest: of 5 files with a maxCount of
        // 3, the 2 oldest go; 0 deletes all.
        var files = Files("*" + Extension).Order(new FileInfoComparer()).ToArray();
        foreach (var file in files.SkipLast(maxCount))
            file.Delete();
    }

    public static void DeleteOldFile()
    {
        Directory.CreateDirectory(GetDir());
        var oldest = DateTime.Now.AddDays(-DaysUntilDeleteFile);
        // Unlike RotateFile this takes files of any extension, and goes by creation time, not by
        // the time in the name.
        foreach (var file in Files("*").Where(file => file.CreationTime < oldest))
            file.Delete();
    }

    static IEnumerable<FileInfo> Files(string pattern) =>
        new DirectoryInfo(GetDir())
            .GetFiles(pattern)
            .OrderBy(file => Path.GetFileNameWithoutExtension(file.Name).EndsWith("__tmp"));
}
