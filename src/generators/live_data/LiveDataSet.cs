namespace Generators.LiveData;

/// <summary>A family of marked types and the class that serializes them, in which everything is static.</summary>
sealed record LiveDataSet(string Mark, string Namespace, string Serializer)
{
    public static readonly LiveDataSet[] All =
    [
        new("Quorix.Pelloma.LiveDataAttribute", "Brevant.Live", "StaticSerializer"),
        new("Quorix.Pelloma.OldLiveDataAttribute", "Brevant.Live", "OldStaticSerializer"),
    ];
}
