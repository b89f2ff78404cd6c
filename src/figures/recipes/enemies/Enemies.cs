/*
 * Holds the one list of enemy kinds and turns it into finished models, with the parcel and the
 * pressure point after them.
 */
namespace Figures;

/// <summary>All kinds of enemies, by the eye types of the tables.</summary>
static class Enemies
{
    public static readonly Kind[] Kinds =
    [
        new Komarin(),
        new Yakanmuri(),
        new Futenemaki(),
        new Ijikeito(),
        new Guchidori(),
        new Madakame(),
        new Higamirror(),
        new Tsundokuro(),
        new Karaburin(),
        new Hesomagani(),
        new Kuyokuyoukan(),
        new Moyamoyashi(),
        new Osoinari(),
        new Omoikombu(),
        new Sunekajiki(),
        new Yuutsubo(),
        new Tameikimono(),
        new Musubimen(),
        new Pinponmachi(),
        new Oomachibouke(),
    ];

    /// <summary>
    /// Kinds are built in parallel when the result is read, and AsOrdered keeps them in list order;
    /// PressurePoint is built at the call itself.
    /// </summary>
    public static IEnumerable<Model> Files() =>
        Kinds.Append(new Parcel()).AsParallel().AsOrdered().Select(kind => kind.Build()).Append(PressurePoint.Build());
}
