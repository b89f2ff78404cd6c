/*
 * Models a pile of five books, the fourth of which carries the face, and animates it. Each book
 * has one joint, all of them children of Body, so they move independently of one another. Pile
 * holds the measures of the lower four, and Add, Parts, Cover and Turned read from it; the fifth,
 * open on top, has its numbers in Parts. Slip moves the whole pile in most poses, and Leave runs
 * through the books itself.
 */
using static Figures.Course;

namespace Figures;

/// <summary>ツンドクロ, a pile of unread books with the face of a skull: its books slip out to both sides, and clap together again.</summary>
sealed class Tsundokuro() : Kind(8)
{
    const int Books = 5;
    /// <summary>
    /// The same box as the fourth entry of Pile and the crate on Book(3); the three must be changed
    /// together, or the face leaves its book.
    /// </summary>
    static readonly Solid Skull = Shape.Box(.335f, .135f, .235f, .035f).At(0, .045f, 0);

    // from the floor up: middle, half height, turn and colour
    static readonly (float Y, float Half, float Turn, Paint Paint)[] Pile =
    [
        (-.440f, .055f, 9, Deep),
        (-.325f, .050f, -12, Pale),
        (-.185f, .080f, 4, Deep),
        (.045f, .135f, 0, Skin),
    ];

    /// <summary>
    /// Pile has four entries for five books, so the last one falls back to y .22.
    /// </summary>
    protected override void Add(Skeleton joints)
    {
        for (var i = 0; i < Books; i++)
            joints.Add(Book(i), "Body", 0, i < Pile.Length ? Pile[i].Y : .22f, 0);
    }

    /// <summary>
    /// Indexes count from 0 and names from 1: Book(4) is the joint that the poses call "Book5".
    /// </summary>
    static string Book(int i) => $"Book{i + 1}";

    /// <summary>
    /// For the closed books, covers .010 thick to each side sit .010 inside the half height, so
    /// their outer faces end exactly at it. For the first book they span .035 to .055 from its
    /// middle, and the pages reach .039, a little into the covers, so no gap shows. The six teeth
    /// run evenly from x -.225 to .225. The two halves of the open book slope down outwards and
    /// meet near x 0.
    /// </summary>
    protected override Part[] Parts =>
        [
            .. Pile[..3]
                .SelectMany(
                    (book, i) =>
                        (Part[])
                            [
                                Cover(i, book.Half - .010f),
                                Cover(i, .010f - book.Half),
                                Crate.On(
                                    Book(i),
                                    White,
                                    new(.335f, book.Half - .016f, .225f),
                                    new(0, book.Y, 0),
                                    y: book.Turn
                                ),
                                Crate.On(
                                    Book(i),
                                    book.Paint,
                                    new(.014f, book.Half - .012f, .245f),
                                    Turned(book, -.350f, 0, 0),
                                    y: book.Turn
                                ),
                            ]
                ),
            Crate.On(Book(3), Skin, new(.335f, .135f, .235f), new(0, .045f, 0), bevel: .03f),
            // teeth: the edges of pages
            .. Enumerable
                .Range(0, 6)
                .Select(i =>
                    Crate.On(
                        Book(2),
                        White,
                        new(.040f, .050f, .014f),
                        Turned(Pile[2], -.225f + .090f * i, -.004f, .232f),
                        y: Pile[2].Turn,
                        bevel: .012f
                    )
                ),
            // the last one lies open on top, as a roof
            .. ((int[])[1, -1]).SelectMany(side =>
                (Part[])
                    [
                        Crate.On(Book(4), Deep, new(.215f, .014f, .25f), new(side * .185f, .295f, 0), z: side * -27),
                        Crate.On(Book(4), White, new(.190f, .022f, .23f), new(side * .172f, .262f, 0), z: side * -27),
                    ]
            ),
            Crate.On(Book(1), Red, new(.028f, .004f, .10f), new(.19f, -.325f, .30f), x: 14),
            Crate.On(Book(1), Red, new(.028f, .060f, .004f), new(.19f, -.405f, .395f)),
        ];

    /// <summary>
    /// y is the offset from the middle of the book. The cover is centred on the axis of the turn,
    /// so its position needs no turning.
    /// </summary>
    static Crate Cover(int i, float y) =>
        Crate.On(
            Book(i),
            Pile[i].Paint,
            new(.362f, .010f, .252f),
            new(0, Pile[i].Y + y, 0),
            y: Pile[i].Turn,
            bevel: .008f
        );

    /// <summary>
    /// A crate's own turn leaves its centre where it is, so pieces off the axis need their position
    /// turned as well. For the first book, at 9 degrees, a spine at x -.350 comes to x -.346 and
    /// about .055 off in z.
    /// </summary>
    static Vector3 Turned((float Y, float Half, float Turn, Paint Paint) book, float x, float y, float z) =>
        Vector3.Transform(new(x, y, z), Angles.Turn(0, book.Turn, 0)) + new Vector3(0, book.Y, 0);

    protected override Gaze Gaze => new(Skull, Book(3), .145f, .050f, .088f, .080f) { Worry = .03f, Pupil = .42f };
    protected override (string, Vector3) Gift => (Book(4), new(0, .46f, 0));
    protected override (float, float) Seconds => (3.6f, 7);

    /// <summary>Every book its own way, one after the other.</summary>
    static Puppet Slip(Puppet it, Func<int, float> way, float turn = 30)
    {
        // Even books go to +x and odd ones to -x, but they all turn the same way for a positive
        // value. turn is degrees per unit of way: .30 gives 9 degrees in Fight, and .018 at 160
        // gives about 3 in Rest.
        for (var i = 0; i < Books; i++)
            it.Move(Book(i), (i % 2 == 0 ? 1 : -1) * way(i)).Turn(Book(i), y: turn * way(i));
        return it;
    }

    protected override void Rest(Puppet it, float t) =>
        Slip(it, i => .018f * Sway(t, 1, i * .13f), 160)
            .Move("Book5", y: .02f * MathF.Max(0, Sway(t, 2)))
            .Turn("Book4", z: 2 * Sway(t));

    /// <summary>
    /// The books leave one after another, at .06, .12, .18, .24 and .30, but share the end at .62,
    /// which makes the clap.
    /// </summary>
    protected override void Fight(Puppet it, float t)
    {
        Slip(it, i => .30f * Hold(t, .06f + .06f * i, .62f, .07f))
            .Move(Way, .9f * Sway(t, 2), .4f * Hump(t, .0f, .6f) - .2f * Hump(t, .6f, .7f), 0);
        // The ringing begins at .63, just after the clap, and the top book is thrown up around it,
        // from .60 to .74.
        it.Stretch("Base", .35f * Ring(t, .63f, 12, 14))
            .Move("Book5", y: .22f * Hump(t, .60f, .74f))
            .Turn("Base", z: 4 * Sway(t, 4));
    }

    protected override void Leave(Puppet it, float t)
    {
        // The top book goes first, from .15 to .40, and the bottom one last, from .75 to 1. Upper
        // books also sink further, .4 for the top one, as those below them have yet to go. With
        // more than six books the first start would fall below 0.
        for (var i = 0; i < Books; i++)
            it.Size(Book(i), 1 - Rise(t, .75f - .15f * i, 1 - .15f * i)).Move(Book(i), y: -.10f * i * t);
        it.Turn("Base", y: 90 * t);
    }

    /// <summary>
    /// The shove grows with height, from .024 for the bottom book to .12 for the top one at hard 1.
    /// The product is already a float when it is divided by Books, so nothing is cut off.
    /// </summary>
    protected override void Give(Puppet it, float hard) =>
        Slip(it, i => .12f * hard * (i + 1) / Books)
            .Turn("Body", x: -8 * hard)
            .Move("Book5", y: .12f * MathF.Max(0, hard))
            .Turn("Book5", z: 16 * hard);

    /// <summary>
    /// The books drift apart by .04 to each side and turn by 8 degrees, while the roof lifts and
    /// tilts.
    /// </summary>
    protected override void Loosen(Puppet it, float t) =>
        Slip(it, i => .04f * t, 200).Move("Book5", y: .14f * t).Turn("Book5", x: -20 * t);
}
