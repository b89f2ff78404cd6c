namespace Brevant.Live.Service;

/// <summary>Decides which of two records of an object is newer.</summary>
static class Revision
{
    /// <summary>A record is overtaken by so many others at most. One that is older still belongs to a recording that was wound back.</summary>
    const int MostLate = 50;

    public static bool Replaces(int revision, int known) => revision > known || revision < known - MostLate;
}
