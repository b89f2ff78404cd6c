using Brevant.Net;

namespace Brevant;

// A file's name is a number: ones for the form, then the part, then who it is.
public sealed partial class ModelCombine
{
    public static string? ParseBoneAssetName(string description) =>
        description.Split(':') is { Length: (int)PartsType.Max } files ? files[0] : null;

    public static int ConvertPartsId(string fileName) => fileName[^4] - '0';

    public static PartsType ConvertParts(string fileName) => (PartsType)ConvertPartsId(fileName);

    public static int ConvertPellomaId(string fileName) => fileName[^5] - '0';

    public static PartsType ConvertPartsType(OrnamentType type) =>
        type switch
        {
            OrnamentType.Costume => PartsType.Body,
            OrnamentType.Hair => PartsType.Hair,
            _ => PartsType.Max,
        };

    /// <summary>The description with these costumes in place of the files of their kind.</summary>
    public static string ConvertCostumeFiles(string origin, int[]? costumeIds) =>
        costumeIds is null || !origin.Contains(':')
            ? origin
            : string.Join(
                ':',
                origin
                    .Split(':')
                    .Select(file =>
                        costumeIds
                            .Select(id => $"{id}")
                            .FirstOrDefault(id => ConvertPartsId(id) == ConvertPartsId(file))
                        ?? file
                    )
            );
}
