using System;
using static Engine.FlatShapes;

namespace Art;

/// <summary>
/// Weapons and gear. Long arms lie on a 100 x 40 sheet with the muzzle to the right and the bore at y = 14. A weapon that says how it
/// is held is built in the round from the same parts: what is painted later stands out further to the sides.
/// </summary>
public static partial class Arsenal
{
    internal static readonly Finish
        Gun = new(0xB4C3D0, 0x5F6F7E, 0x2C3640), Dark = new(0x7D8C9A, 0x39444F, 0x1A2027), Steel = new(0xF2F7FA, 0xA9B8C5, 0x5A6875),
        Wood = new(0xE0A468, 0xA0622F, 0x5A3114), Sand = new(0xEBD7A8, 0xBFA26B, 0x7A6238), Olive = new(0xB5C283, 0x74824A, 0x3F4926),
        Red = new(0xFF9C88, 0xE0432F, 0x861D12), Orange = new(0xFFD08A, 0xF28A1E, 0x95480A), Blue = new(0xA8DCFF, 0x3A8FE0, 0x1B4A80),
        Glass = new(0xE6FBFF, 0x5CC8E8, 0x1F6A8A), Brass = new(0xFFEBA6, 0xD9A33A, 0x80591A), White = new(0xFFFFFF, 0xDDE5EA, 0x94A3AF),
        Violet = new(0xE3C6FF, 0x9655E0, 0x51258A), Resin = new(0xE89468, 0x9A4020, 0x4C1C0E), Hollow = new(0x1A2027, 0x0E1216, 0x06080A),
        Copper = new(0xFFC8A0, 0xB8683A, 0x6A3418), Amber = new(0xFFE88A, 0xF0B020, 0x8A5C08), Tawny = new(0xF0C488, 0xC08444, 0x70441C),
        Umber = new(0xB48C6C, 0x6E4A34, 0x382216), Bone = new(0xFFFCF0, 0xE6DAC0, 0x988C70), Shell = new(0x7D8C9A, 0x3A4550, 0x1B2128);

    static readonly float[] wasp =
    [
        15.4f, 9, 15.4f, 4.6f, 17.6f, 6.7f, 17.1f, 6.7f, 20, 5.3f, 18.2f, 8, 23, 4.5f, 18.7f, 8.9f, 27, 4, 19, 9.4f, 31, 3.9f, 19.1f, 9.5f,
        35, 4.5f, 19, 9, 39, 5.8f, 18.5f, 7.8f, 41.4f, 7, 18.1f, 6.7f, 43.4f, 8.4f, 17.6f, 5.4f,
    ];

    static readonly float[] bisonGrip = [17, 29.4f, 38, 4.2f, 23, 28.8f, 36.2f, 4.8f, 32.4f, 26.2f, 34, 4.8f],
        kestrelGrip = [16, 30.4f, 38.6f, 4.2f, 22, 29.6f, 36.6f, 4.6f, 29, 27.2f, 34.8f, 4.8f, 31, 26.6f, 34.4f, 4.7f],
        lynxGrip = [16, 46.4f, 55.2f, 4.4f, 23, 45.6f, 53, 5, 33, 42.8f, 51.6f, 5],
        boarGrip = [16, 26.6f, 36, 4.2f, 22, 26, 34.8f, 4.6f, 28.6f, 24, 32.8f, 4.6f];

    // B is a box, T a tube along the barrel, P a plate of corners, D a disc, L a line and O a ring; Stock and Handle are carved.
    public static readonly Figure
    Wren = new("Wren", 62, 44, [
        Guard(Dark, 30.6f, 20, 4.6f, 2.9f),                                                             // trigger guard
        Handle(Dark, 13.6f, 8, 24.4f, 5, 16.6f, 7.2f, 23.4f, 5.8f, 21, 6.4f, 21.6f, 6.6f, 26.6f, 4.4f, 21, 7,
            32, 3.8f, 19.6f, 6.6f, 37, 3.2f, 20.2f, 6.4f),                                              // grip, which fills the palm
        Handle(Wood, 19.8f, 8, 20.2f, 9.6f, 23, 7.2f, 20.2f, 9.8f, 27, 5.8f, 19.6f, 9.8f, 31.6f, 4.8f, 18.4f, 9.8f, 35.6f, 4.8f, 18.4f, 9.6f),     // its scales
        Handle(Gun, 36, 3, 20.2f, 6.2f, 39.4f, 2.6f, 20.8f, 6.6f, 42.6f, 1.8f, 22.6f, 7),                   // magazine's foot: it shows below the fist
        P(Dark, 4, 11, 54.6f, 11, 54.6f, 14.6f, 51, 17, 30, 18, 10, 17, 4, 14) with { Across = (0, 6.4f) },      // frame
        T(Steel, 46, 5.7f, 12, 4.6f, .6f), T(Brass, 52.6f, 5.3f, 1.8f, 5.4f, .4f),                          // barrel and its ring
        Stock(Dark, 1.6f, 4.4f, 7, 2.6f, 3.4f, 4, 9, 3, 6, 6, 11, 3),                                       // hammer
        P(Steel, 5, 2.8f, 45, 2.8f, 49.4f, 5.4f, 49.4f, 6, 4, 6) with { Across = (0, 4.4f) },                 // slide: a narrow back,
        P(Gun, 4, 5.6f, 5, 4.4f, 45, 4.4f, 51, 6.8f, 51, 12, 4, 12) with { Across = (0, 6.8f) },        // and its darker sides
        B(Hollow, 30.4f, 5.4f, 10.4f, 3.6f, .5f),                                                       // the port
        .. Row(5, i => P(Hollow, 5.6f + i * 2.2f, 10.4f, 6.3f + i * 2.2f, 10.4f, 7.3f + i * 2.2f, 5.4f, 6.6f + i * 2.2f, 5.4f)),     // serrations
        .. Notch(5.4f, 3.2f, 3), Blade(39, 3.2f, 5.4f, 2.4f)])                                           // sights
    {
        Held = new(.33f, 14, 17, 16, 35),
        Fittings =
        [
            D(Bone, 45, 8.5f, 2.5f), D(Hollow, 45, 8.5f, 2), D(Amber, 45.1f, 8.5f, 1.6f), D(Hollow, 45.6f, 8.6f, .8f),      // a wren's eye
            Trigger(30.6f, 19.6f), Bore(58, 8, 1.5f), D(Brass, 12.6f, 27, 1.9f), .. Pins(14, 22.2f, 11.6f, 32.8f),      // medallion and screws
            Stock(Dark, 8.6f, 16.8f, 18.8f, 8, 12, 16.6f, 19, 9, 20.6f, 17.2f, 18.6f, 8),       // where the thumb rests
            B(Steel, 25, 13, 9, 1.7f, .6f), D(Steel, 37.4f, 14.6f, 1.2f),                       // slide stop, take-down pin
            B(Brass, 31.4f, 6, 8.4f, 2.2f, .5f), B(Gun, 40, 15, 11, 1.9f, .3f),            // barrel in the port, rail
            P(Steel, 5, 11.3f, 50, 11.1f, 50, 11.7f, 5, 11.7f),                                 // an edge worn bare
            .. Row(3, i => P(Copper, 29 - i * 2.6f, 10.8f, 26.4f - i * 2.6f, 10.2f - i * .5f, 23.4f - i * 2.6f, 6.4f, 27 - i * 2.6f, 7.4f)),     // a wing's feathers
        ],
    },

    Bulldog = new("Bulldog", 70, 46, [
        Guard(Steel, 31.4f, 25, 5.2f, 1.8f),                                                                // trigger guard
        P(Steel, 12, 5.6f, 16, 3.2f, 46, 3.2f, 46, 19, 42, 22.6f, 21, 23,
            19.6f, 27, 18.4f, 36, 16.6f, 42.6f, 14, 45, 3.4f, 44.2f, 1.6f, 41.6f, 3.6f, 34, 7.4f, 25, 8.4f, 17, 9.6f, 11.4f)
            with { Across = (0, 5) },                                                                       // one frame from barrel to butt
        Handle(Wood, 15.4f, 10.2f, 18.2f, 5.6f, 20, 9.8f, 18.2f, 6.4f, 27, 7.6f, 17.6f, 7.4f, 35, 4.6f, 16.6f, 7.8f, 43, 2.8f, 15, 7.4f),  // its scales
        Stock(Steel, 12.6f, 7.4f, 19.4f, 5.6f, 15.6f, 5, 21.4f, 10.6f, 19.8f, 4.6f, 22, 13),                // it swells behind the cylinder,
        Stock(Steel, 39.8f, 4.4f, 21.8f, 13.4f, 42.6f, 3.8f, 21.4f, 12, 47, 3.4f, 20, 9),                   // and in front of it
        Stock(Gun, 46, 13, 20.2f, 8, 52, 13.4f, 20.8f, 8.8f, 61, 13.6f, 20.6f, 9.2f, 67, 14.6f, 19, 7.6f),  // a bulldog's lower jaw,
        Stock(Steel, 44, 3, 15, 8.8f, 52, 3.2f, 15.4f, 9.2f, 59, 3.8f, 15.4f, 9.8f, 65, 4.8f, 13.4f, 8.8f),     // his snout with its flews,
        T(Gun, 60, 5.6f, 8.4f, 6.4f, 1),                                                                    // the barrel between them
        Stock(Dark, 60.4f, 2.4f, 5.6f, 5, 63.4f, 2, 6, 6.2f, 66.4f, 3, 6, 5),                               // and his nose
        Handle(Bone, 9.6f, 63.6f, 64.2f, .6f, 12, 62.8f, 64.8f, 1.8f, 15.6f, 62, 65.4f, 2.4f) with { Across = (3.9f, 0) },     // his lower teeth stand out
        Stock(Red, 41, 3.4f, 22.2f, 13.8f, 42, 3, 22.4f, 14.2f, 44.6f, 3, 21.8f, 13.6f, 45.6f, 3.4f, 21.4f, 12.8f),        // a collar
        P(Gun, 13, 11.4f, 10.6f, 7.6f, 9.4f, 4.8f, 6.4f, 4.4f, 5.6f, 2.6f, 8.4f, 1, 12.4f, .8f, 15.6f, 3.4f, 16.8f, 9) with { Across = (0, 3.8f) },      // hammer
        Chambers(Gun, 20.8f, 5.4f, 18.4f, 15.8f, 6) with { Central = true }])                               // cylinder
    {
        Held = new(.38f, 13, 18, 16, 36),
        Fittings =
        [
            Trigger(31, 25.6f), Bore(68.4f, 8.8f, 2), .. Pins(16.6f, 17.6f, 23, 21.9f, 38, 21.4f), D(Brass, 11.4f, 24, 1.7f),
            .. Row(3, i => L(Dark, 7 + i * 1.3f, 1.7f - i * .3f, 7.6f + i * 1.3f, 3.2f - i * .3f, .5f) with { Central = true }),                 // the spur's grooves
            B(Dark, 14.6f, 12, 4, 3.4f, 1),                                                                 // cylinder latch
            .. Row(3, i => D(Brass, 43.4f, 7.2f + i * 5.4f, 1.3f)),                                         // the collar's studs
            D(Hollow, 52, 7.4f, 2.5f), D(Amber, 52.2f, 7.5f, 1.9f), D(Hollow, 52.8f, 7.6f, .9f),            // his eye
            L(Gun, 48.4f, 3.8f, 55.4f, 5.6f, 1.8f), L(Gun, 57.6f, 5.6f, 56, 9.4f, .9f), L(Gun, 59.6f, 6.4f, 58.4f, 9.6f, .8f),     // a frown and wrinkles
            T(Brass, 19.9f, 6.2f, .9f, 14.2f, .2f) with { Central = true },                                 // the cartridges' rims
        ],
    },

    Hornet = new("Hornet", 76, 46, [
        L(Dark, 3, 9.4f, 18, 9.4f, 2), L(Dark, 3, 20.6f, 18, 15, 2),                            // folding stock
        Stock(Dark, 1.7f, 7.4f, 23.6f, 3.8f, 4.6f, 7.8f, 23.2f, 4.2f),
        Guard(Dark, 41, 23, 5, 2),                                                                  // trigger guard
        Grip(Dark, 17, 26.4f, 36.4f, 4.6f, 23, 26.2f, 35, 5.2f, 32.4f, 24.6f, 33.2f, 5),      // grip
        P(Gun, 45, 18, 53, 18, 53, 45, 45, 45),                                                 // magazine
        Stock(Gun, 42, 7.8f, 18.4f, 6, 59, 8, 17.4f, 6),     // breech
        Stock(Shell, wasp), .. Row(3, i => Slice(Amber, wasp, 19.4f + i * 7.6f, 23.4f + i * 7.6f, .8f)),      // a wasp's body with its bands
        Turned(Steel, 12, 57.6f, 7.2f, 60.4f, 7.4f, 66, 9.4f, 74, 10),                          // a barrel like a sting
        .. Notch(27, 3.6f, 3.6f), .. Post(52, 8.2f, 6.6f)])                                     // sights
    {
        Held = new(.64f, 33, 19, 50, 30),
        Fittings =
        [
            Trigger(41, 23), Bore(74, 12, 1.2f), .. Well(Gun, 45, 17, 8),
            B(Steel, 46, 6.6f, 3.6f, 2.6f, .8f), .. Grooves(Dark, 5, 28.5f, 22, 5.5f, 2.7f, .3f),     // cocking knob
            B(Hollow, 46.8f, 23.4f, 4.6f, 17, 1.4f), .. Row(6, i => B(Brass, 47.3f, 24.2f + i * 2.65f, 3.6f, 2.1f, 1)),      // its rounds, in a long window
            B(Dark, 44, 42.6f, 10, 2.6f, .6f), .. Pins(46, 43.9f, 52, 43.9f),                       // magazine's foot
            T(Amber, 60.6f, 7, 2, 10),                                                              // a ring at the sting's root,
            .. Row(3, i => T(Gun, 65 + i * 2.2f, 8.7f + i * .15f, .9f, 6.6f - i * .3f, .3f)),       // and rings along it
            .. Row(3, i => D(Dark, 21.4f + i * 7.6f, 14.6f, .8f)), .. Row(2, i => D(Hollow, 25.2f + i * 7.6f, 11.6f, 1)),        // rivets in his bands; he breathes between them
            D(Gun, 16.6f, 9.4f, 1.9f), D(Steel, 16.6f, 9.4f, 1), .. Grooves(Gun, 5, 2.1f, 10, 2.2f, 2.6f, 0),         // the stock's hinge and pad
            .. Slits(Hollow, 3, 46.6f, 15.6f, .8f, 1.5f, 1.6f), .. Pins(43.6f, 16.2f, 57.4f, 15.8f, 33.4f, 21, 27.6f, 32),
            D(Gun, 54, 16.2f, 1.3f), L(Steel, 54, 16.2f, 51.6f, 15.8f, .8f),                        // the safety
        ],
    },

    Badger = new("Badger", 92, 44, [
        Stock(Wood, 2, 12.6f, 28.6f, 4.6f, 8, 11.6f, 25, 5, 14, 10.6f, 19.8f, 4.8f, 24, 9, 17.4f, 4.6f),    // stock
        Stock(Brass, 1, 12.4f, 29.2f, 4.8f, 2.6f, 12.2f, 28.6f, 5.2f),                                          // butt pad
        Guard(Dark, 39.8f, 21.6f, 3.5f, 1.6f),                                                                  // trigger guard
        Grip(Wood, 17, 27.4f, 35.4f, 4.4f, 23, 26.8f, 33.6f, 4.8f, 32.6f, 24.2f, 32, 4.8f),              // grip
        Stock(Gun, 21.6f, 7.6f, 18.6f, 4.6f, 25, 7, 19, 5.2f, 55, 7, 19, 5.2f, 58.6f, 8, 18.4f, 4.6f),      // receiver
        Stock(Wood, 59.4f, 15, 22, 4.6f, 64, 14.6f, 22.4f, 5.2f, 74, 14.8f, 21.6f, 5, 79, 15.4f, 19.6f, 4),  // fore-end
        Handle(Wood, 20, 65.4f, 73.6f, 4.2f, 25, 66.4f, 72.4f, 4.6f, 31.4f, 66, 73, 4.6f),                  // foregrip
        T(Steel, 58, 10, 32, 5, 1),                                                                         // barrel
        Stock(Bone, 57, 5.4f, 18.6f, 7, 61, 3, 20, 10, 66, 3.2f, 19.8f, 10.4f, 71, 6, 18.6f, 8.4f, 77, 8.8f, 16.8f, 6),     // a badger's head,
        Stock(Shell, 56.6f, 7, 14.6f, 7.6f, 61, 6, 15, 10.8f, 66, 6.6f, 15, 11.2f, 71, 8.6f, 14.8f, 9, 76, 10.4f, 14.4f, 6.6f),     // with its dark stripe
        Stock(Dark, 75, 7.4f, 11, 5, 78, 7, 11.6f, 5.8f, 80, 8.4f, 11.2f, 4.4f),                            // and nose
        Handle(Bone, .4f, 59, 61.4f, 1.8f, 2.4f, 58.2f, 62.4f, 2.4f, 5.4f, 58.4f, 62.6f, 2.4f) with { Across = (3.4f, 0) },      // and round ears
        .. Post(85, 10.4f, 6),                                                                              // front sight
        D(Gun, 52.4f, 28, 12),                                                                                 // drum
        O(Dark, 52.4f, 28, 7, 1.6f),                                                                           // its ring
        D(Brass, 52.4f, 28, 3.8f),                                                                             // its brass hub
        .. Notch(29, 7.6f, 4.2f)])                                                                           // rear sight
    {
        Held = new(.9f, 31, 19, 69.6f, 22),
        Fittings =
        [
            Trigger(37.8f, 21.6f), Bore(90, 12.5f, 1.6f), .. Well(Gun, 45, 14.6f, 10), .. Pins(12, 17),
            D(Bone, 67.6f, 10.4f, 1.9f), D(Amber, 67.8f, 10.4f, 1.5f), D(Hollow, 68.2f, 10.5f, .7f),           // his eye
            P(Bone, 22.4f, 13, 30, 8, 54, 8, 57, 10, 57, 12.4f, 52, 13.2f, 32, 13.2f, 26, 15.4f),    // a badger's pale stripe
            B(Hollow, 31, 9.6f, 24, 2.2f, 1.1f), D(Steel, 49, 10.7f, 2.3f),  // the cocking knob in its long slot
            L(Dark, 50, 28, 54.8f, 28, 1.2f), T(Dark, 86, 9.6f, 4, 5.8f, 1),   // winding key, muzzle
            .. Grooves(Dark, 3, 67, 24, 5, 2.4f, 0),                        // the foregrip's grooves
            .. Row(6, i => Spoke(Gun, 52.4f, 28, 7.9f, 11.2f, i * 60 + 30)), O(Steel, 52.4f, 28, 11.7f, .7f),     // the drum's ribs and lip
        ],
    },

    Kestrel = new("Kestrel", 100, 42, [
        T(Steel, 77, 12.1f, 21, 3.2f, 1),                                                               // barrel
        Stock(Amber, 83.6f, 8, 13, 5.4f, 86.4f, 8.6f, 14.6f, 5.2f, 88.6f, 10.2f, 16.8f, 4, 90, 12.8f, 19.4f, 2),        // a falcon's beak
        Stock(Gun, 76.8f, 7, 16.6f, 5, 78.6f, 5, 17.8f, 7, 81, 4.2f, 18, 7.8f, 83.6f, 5.2f, 17.4f, 7.4f, 86, 7.6f, 16, 5.6f),   // on his head: the gas block
        .. Post(81.4f, 5.2f, 3.4f),                                                                     // front sight
        Stock(Wood, 2, 12.4f, 28, 4.8f, 10, 11.4f, 25.2f, 5.2f, 17, 10.6f, 20.6f, 4.8f, 22, 10.2f, 18.2f, 4.4f, 28, 9.6f, 18.4f, 4.6f),
        Stock(Dark, 1, 12, 28.8f, 4.8f, 2.4f, 11.8f, 28.4f, 5.2f),                                        // butt plate
        Guard(Dark, 41, 22.6f, 4.6f, 1.8f),                                                                 // trigger guard
        Grip(Wood, kestrelGrip),
        Bent(Resin, 81.2f, 18, 26, 36.4f, 0, 34, 6),                                                    // magazine, a claw
        P(Gun, 26, 10.6f, 59, 10.6f, 60, 19, 27, 19),                                                   // receiver
        Stock(Gun, 27, 7, 12, 4.6f, 40, 6.8f, 12, 4.8f, 56, 7, 12, 4.6f),                               // its cover
        Bent(Gun, 81.2f, 18, 25.7f, 36.7f, 34, 37, 6.7f),                                               // the magazine's foot
        Stock(Wood, 58, 11.4f, 19, 5, 63, 10.8f, 19.6f, 5.6f, 71, 11, 18.8f, 5.4f, 77.4f, 12, 17.2f, 4.6f),  // handguard
        Stock(Wood, 59.4f, 6.8f, 12, 3.8f, 66, 6.2f, 12, 4.2f, 73, 6.8f, 12, 3.8f),                     // and above it
        P(Gun, 54, 6.8f, 60.4f, 6.8f, 60.4f, 12.4f, 54, 12.4f),                                         // rear sight's block
        T(Gun, 73, 7.6f, 8, 2.8f, 1),                                                                   // gas tube
        Turned(Gun, 13.7f, 93, 12, 98.6f, 10.6f, 99.4f, 10.8f),                              // muzzle, wider to the front
        P(Dark, 51.6f, 7.4f, 53, 4.4f, 59.4f, 5.4f, 59.4f, 7.4f) with { Across = (0, 4.4f) }])                  // rear sight
    {
        Held = new(.98f, 33.5f, 19, 65, 18),
        Fittings =
        [
            Trigger(41, 22.6f), Bore(99.4f, 13.7f, 1.4f),
            P(Dark, 52.6f, 2.8f, 54, 2.8f, 55, 5.4f, 52.2f, 5.4f) with { Across = (1.5f, 1.2f) },    // the rear sight's notch
            .. Well(Gun, 45, 17.2f, 9), .. Pins(56.6f, 17),
            B(Hollow, 33.6f, 10.4f, 20, 3.4f, 1.6f), Stock(Steel, 37, 10.8f, 13.2f, 5.6f, 53, 10.8f, 13.2f, 5.6f),     // its long bolt
            L(Steel, 50, 12, 48.6f, 14.4f, 1.9f), D(Steel, 48.4f, 14.8f, 1.5f),                     // and the bolt's handle
            P(Dark, 29, 15.6f, 31, 14.8f, 45, 15.6f, 46.6f, 16.6f, 45, 17.6f, 31, 17.8f, 29, 17),   // the safety, a long sweeping lever
            .. Slits(Gun, 4, 31, 6.6f, 1.4f, 3.6f, 5),              // the cover's ribs
            .. Row(3, i => Bent(Resin, 81.2f, 18, 25.75f, 36.65f, 9.5f + i * 8, 13.5f + i * 8, 6.9f)),      // its ribs
            T(Gun, 76.4f, 11.2f, 1.8f, 6, .6f), T(Gun, 72.2f, 6.4f, 1.8f, 5.4f, .6f), T(Gun, 58.8f, 10, 1.8f, 9.8f, 1),     // the wood's caps and band
            .. Slits(Hollow, 2, 95.2f, 12.8f, 1, 1.8f, 1.8f),       // muzzle ports
            D(Bone, 82, 9.4f, 2.7f), D(Hollow, 82, 9.4f, 2.2f), D(Amber, 82.1f, 9.4f, 1.8f), D(Hollow, 82.6f, 9.5f, .9f),     // his eye,
            L(Dark, 79.6f, 6.6f, 84.6f, 8, 1.3f), L(Hollow, 82.4f, 12, 81.4f, 16, 1.3f),               // a frown, and a falcon's dark tear
            .. Wound(Umber, kestrelGrip, 21, 30.5f), .. Pins(5.4f, 25),      // a strap round the grip, and the butt plate's screw
        ],
    },

    Lynx = new("Lynx", 88, 44, [
        Stock(Tawny, 2.6f, 7.6f, 26, 4.8f, 12, 7, 26.4f, 5.6f, 28, 7, 21.4f, 5.8f, 44, 7.4f, 19.6f, 5.8f, 60, 9, 18, 5),   // body
        P(Dark, 16, 22, 27, 20, 29.6f, 34.6f, 18.6f, 36.4f),                                                        // magazine
        Grip(Tawny, lynxGrip),                                                                        // grip
        Guard(Dark, 60, 21, 5.5f, 2.2f),                                                                    // trigger guard
        Stock(Dark, 1, 7, 26.6f, 5.2f, 4.4f, 6.8f, 26.6f, 5.8f),                                        // butt pad
        Stock(Tawny, 57, 9, 17.6f, 5, 61, 8.2f, 19, 6, 68, 8, 21.6f, 7.2f, 74, 8.6f, 22, 7.4f, 77.6f, 10.6f, 19.6f, 5.4f),   // a fore-end: his head
        T(Gun, 72, 11.2f, 14.6f, 5, 1),                                                                 // a short barrel
        T(Steel, 82.6f, 9.8f, 4, 7.8f, 1),                                                              // muzzle
        B(Dark, 32, 4, 5, 4), B(Dark, 50, 4, 5, 6),                                                     // mounts
        T(Dark, 28, .2f, 32, 5.2f, 2),                                                                  // scope
        Turned(Dark, 2.8f, 52, .2f, 57, -1.6f, 62, -1.6f),                                              // objective
        T(Glass, 61, -.8f, 1.6f, 7.2f, 1), T(Glass, 27.3f, .8f, 1, 4, .4f),                             // lenses
        Stock(Bone, 70, 14.6f, 21.6f, 4.4f, 73, 13.8f, 22, 5.6f, 76.4f, 13.8f, 21.2f, 5.6f, 79, 15.4f, 19.4f, 3.4f) with { Across = (2.5f, 0) },       // two pads for his whiskers,
        Stock(Umber, 75.4f, 10.6f, 14.2f, 4.6f, 78, 10.6f, 14.6f, 5, 80, 11.6f, 14.2f, 3.4f),          // a short nose above them,
        Handle(Bone, 10.6f, 60.8f, 66, 2, 15, 58.8f, 66.4f, 2.8f, 19, 59, 64, 2.2f, 24.6f, 60, 60.8f, .5f) with { Across = (5.4f, 0) },       // a beard on either cheek,
        Handle(Tawny, -3, 64, 65, .6f, .6f, 62.8f, 67.8f, 2, 5, 62.2f, 70.2f, 3, 10, 62, 71, 3.2f) with { Across = (5.3f, 0) },       // upright ears beside the lens,
        Handle(Dark, -7.6f, 62.2f, 62.6f, .3f, -5, 62.6f, 64.2f, 1.1f, -1.6f, 63.4f, 66, 1.6f) with { Across = (5.3f, 0) }])        // and their tufts
    {
        Held = new(.84f, 50.5f, 19, 70.5f, 20.4f),
        Fittings =
        [
            Trigger(58.6f, 21), Bore(86.6f, 13.7f, 1.9f), .. Well(Tawny, 16.4f, 19, 11),
            Stock(Dark, 29, 9.4f, 13.4f, 6.2f, 34, 9, 14, 6.6f, 42, 10.6f, 13, 6.2f),       // a sliding shutter over its port,
            .. Slits(Hollow, 4, 31, 10.6f, .9f, 2, 2.2f),                                         // and its ribs
            Stock(Umber, 8, 6.4f, 9.2f, 6, 10, 5.9f, 10.2f, 7, 24, 6, 9.8f, 7, 26, 6.6f, 8.8f, 6),        // leather where a cheek lies,
            .. Row(5, i => L(Bone, 11 + i * 3, 9.8f, 12.2f + i * 3, 8.6f, .5f)),                  // and its seam
            .. Rosette(8.6f, 14.4f, 2), .. Rosette(14, 13, 1.7f), .. Rosette(11.4f, 18.6f, 2.1f), .. Rosette(17.4f, 16.6f, 1.7f),     // a coat with spots
            .. Rosette(21.4f, 12.8f, 1.7f), .. Rosette(25, 16.6f, 1.9f), D(Umber, 6.8f, 21, 1), D(Umber, 14.6f, 22.4f, 1.1f), D(Umber, 30.4f, 17.4f, 1),
            D(Gun, 34.4f, 17.4f, 1.9f), D(Steel, 34.4f, 17.4f, 1.2f), L(Steel, 34.4f, 17.4f, 37.6f, 16.8f, 1),      // the safety,
            .. Pins(41.4f, 16.8f, 56, 15.8f, 3, 10, 3, 23.6f),                                      // and what holds it together
            .. Wound(Umber, lynxGrip, 21, 31),
            .. Staged(
            [
                Handle(Umber, -.2f, 64.8f, 66.6f, .7f, 3, 64.6f, 68.6f, 1, 7, 65, 69.6f, 1) with { Across = (6.5f, 0) },       // dark in his ears,
                .. Row(3, i => L(Dark, 73.4f + i * .9f, 16 + i * 1.4f, 65.6f + i * .6f, 14.8f + i * 2.4f, .34f)),         // whiskers,
                .. Row(3, i => D(Umber, 73.4f + i * 1.5f, 16.2f + i % 2 * 1.3f, .45f)), L(Hollow, 78.6f, 14.6f, 78.2f, 18.6f, .5f),
                .. Row(3, i => L(Umber, 64.6f + i * 2.2f, 9.6f - i * .2f, 66 + i * 2, 12 - i * .3f, .8f)),              // stripes on his brow,
            ]),
            P(Hollow, 66.8f, 14.6f, 68.6f, 10.6f, 72.6f, 9.4f, 75, 11.6f, 73.6f, 14.8f, 70, 16),                // and a rimmed
            D(Amber, 71.2f, 12.9f, 2.2f), B(Hollow, 70.9f, 10.9f, .9f, 4, .4f),                                // eye
            Can(Dark, 42.6f, -2.8f, 4, 3.6f, .8f), Can(Steel, 42.4f, -3.4f, 4.4f, 1, .3f), D(Dark, 44.6f, 2.8f, 1.8f), D(Steel, 44.6f, 2.8f, 1),    // the scope's wheels,
            T(Gun, 33, -.4f, 2.6f, 6.4f, 1), .. Pins(34.4f, 6.4f, 52.4f, 7), .. Slits(Hollow, 2, 83.7f, 12.2f, .8f, 3, 1.5f),        // rings, and muzzle ports
            .. Grooves(Gun, 3, 19, 26, 8, 3.6f, -.6f), T(Gun, 46, -.4f, 2.6f, 6.4f, 1),
        ],
    },

    Jackal = new("Jackal", 98, 42, [
        L(Dark, 4, 11.6f, 27, 11.6f, 3), L(Dark, 5, 25, 27, 17, 2.6f),                              // an open stock
        Stock(Sand, 1.4f, 8.8f, 28.4f, 4.6f, 5.6f, 8.8f, 27.4f, 5.2f),                              // butt
        Guard(Dark, 40, 23, 4.6f, 2),                                                                   // trigger guard
        Grip(Dark, 17, 29.4f, 38, 4.2f, 23, 28.8f, 36.2f, 4.8f, 32.6f, 25.8f, 34, 4.8f),          // grip
        P(Sand, 44, 18, 54, 18, 57, 35, 47, 37),                                                    // magazine
        P(Dark, 25, 10, 28, 7, 56, 7, 57, 19, 44, 19.8f, 28, 19, 25, 17),                           // a black back
        P(Sand, 24.6f, 14.6f, 41, 14.6f, 44, 13, 57.4f, 13, 57.4f, 20.4f, 43, 20.6f, 27, 19.6f, 24.6f, 18),   // on a pale belly
        T(Steel, 56, 11.6f, 38, 4.2f, 1),                                                           // barrel,
        Stock(Dark, 55.6f, 4.6f, 7.8f, 4.6f, 78, 5.2f, 7.8f, 4, 87, 9.8f, 12.6f, 4),                                   // in a frame that is open at its sides
        Stock(Sand, 56, 16.2f, 20, 5, 62, 16.4f, 20, 5.4f, 85, 16.6f, 18.8f, 4.2f),
        .. Row(2, i => P(Sand, 57.4f + i * 13.4f, 17, 60 + i * 13.4f, 17, 66 + i * 13.4f, 7, 63.4f + i * 13.4f, 7) with { Across = (2, 1.6f) }),     // flat struts, cut level
        .. Row(2, i => P(Sand, 63.4f + i * 13.4f, 7, 66 + i * 13.4f, 7, 72 + i * 13.4f, 17, 69.4f + i * 13.4f, 17) with { Across = (2, 1.6f) }),
        Handle(Dark, 18, 65.6f, 73.4f, 4, 23, 66, 71.6f, 4.6f, 31.4f, 65, 71.4f, 4.6f),             // foregrip
        Turned(Dark, 13.7f, 90, 11.4f, 92, 10.8f, 98, 11.6f),                                       // muzzle,
        Stock(Sand, 76, 8, 19.4f, 6, 79, 5.4f, 20.4f, 9, 83, 5.6f, 20.4f, 9.2f, 87, 9, 18.8f, 6.6f, 93.4f, 10.8f, 17, 5.2f),      // out of a jackal's snout
        Stock(Dark, 76, 6.4f, 12, 5.6f, 79.4f, 4.6f, 11.4f, 8.4f, 84, 5.2f, 11.4f, 8.2f, 92, 10, 12.4f, 4.4f),     // with a black back
        Stock(Dark, 90, 8.4f, 11.6f, 4.4f, 92.8f, 8.5f, 12, 5.2f, 94.6f, 9.6f, 11.8f, 3.8f),            // and nose,
        Handle(Sand, -3.4f, 78, 78.8f, .5f, 4, 74.6f, 82, 2.6f, 8.4f, 75.4f, 82.2f, 3) with { Across = (3.6f, 0) },      // and large, pointed ears,
        B(Dark, 36, 4.6f, 14, 3),                                                                   // the sight's foot
        T(Dark, 37, .2f, 12, 5.2f, 1),                                                              // sight
        T(Dark, 46.4f, -.3f, 4, 6.2f, 1),                                                           // its hood
        T(Red, 49.8f, .5f, 1, 4.6f, 1)])                                                            // lens
    {
        Held = new(.96f, 33.5f, 19, 62, 19),
        Fittings =
        [
            Trigger(40, 23), Bore(97, 13.7f, 1.3f),
            P(Hollow, 41, 8.6f, 53, 8.6f, 51.4f, 12, 39.4f, 12), P(Steel, 41.6f, 9.2f, 49, 9.2f, 47.8f, 11.4f, 40.4f, 11.4f),      // a slanting port
            D(Steel, 32, 17.2f, 1.5f), L(Steel, 32, 17.2f, 36.6f, 17.2f, 1.2f),                 // selector
            .. Pins(28, 16.2f, 28.6f, 9.2f, 54.4f, 9.4f), .. Slits(Hollow, 4, 30.6f, 8.6f, .8f, 4.6f, 1.8f),       // its pins, and where one draws it
            B(Hollow, 42.4f, 13.2f, .5f, 7.2f, .1f), P(Hollow, 29, 7.9f, 55, 7.9f, 55, 8.2f, 29, 8.2f),                    // where its halves meet
            .. Pins(64.7f, 6.2f, 58.7f, 18, 71.4f, 18),                           // the struts' rivets
            .. Grooves(Dark, 4, 46.6f, 23, 7, 3.2f, -.6f), B(Dark, 2.2f, 15, 2.6f, 1.6f), B(Dark, 2.2f, 20, 2.6f, 1.6f),    // butt's grooves
            P(Sand, 30.2f, 21.4f, 35.6f, 21.4f, 33.6f, 31.6f, 27.2f, 31.6f),                            // grip's panel
            D(Hollow, 84, 11.4f, 2.1f), D(Amber, 84.1f, 11.4f, 1.7f), D(Hollow, 84.7f, 11.5f, .8f), L(Hollow, 86, 17, 93, 15.2f, .8f),       // his eye and his mouth
            Handle(Dark, -1, 77.8f, 78.6f, .4f, 1.8f, 76.8f, 80.2f, .9f, 5.4f, 76.4f, 81, 1) with { Across = (4.6f, 0) },      // dark inside
            T(Gun, 38.4f, -.2f, 2, 6, 1), D(Gun, 43.4f, 2.8f, 1.7f), D(Dark, 43.4f, 2.8f, 1),    // the sight's ring and knob
        ],
    },

    Bison = new("Bison", 100, 42, [
        T(Gun, 12, 10, 15, 5, 1.4f),                                                                    // buffer tube
        Stock(Umber, 5, 8.6f, 25.4f, 4.8f, 8, 8, 24.8f, 5.6f, 16, 8, 20.4f, 5.6f, 19, 8.8f, 18, 4.8f),  // a short stock that slides on it
        Stock(Dark, 1.4f, 8, 27, 5.4f, 5.4f, 7.8f, 26.4f, 6),                                           // a thick butt pad
        Guard(Dark, 40, 23, 4.6f, 2),                                                                       // trigger guard
        Grip(Umber, bisonGrip),                                                                       // grip
        P(Dark, 44, 18, 55, 18, 55, 34, 44, 34),                                                        // magazine
        P(Gun, 25, 9.4f, 28, 7, 58, 7, 58, 19, 44, 19.8f, 28, 19, 25, 17),                              // receiver
        Stock(Umber, 43, 5.6f, 9, 5, 45.6f, 0, 10.4f, 7.6f, 50, -4, 13, 10, 57, -6, 16.6f, 12.4f, 65, -2.6f, 17, 11),     // a bison's hump, higher than his head
        T(Gun, 70, 8, 26, 5.4f, 1),                                                                     // the barrel,
        Turned(Steel, 10.7f, 90.4f, 7.8f, 91.6f, 6.7f, 98.6f, 7.2f),                                    // with its muzzle,
        Stock(Hollow, 78, 7, 14.6f, 7, 86.6f, 7.4f, 14.2f, 7),                                          // comes out of his lips
        Stock(Tawny, 72, 12.6f, 17.6f, 9, 78, 12.8f, 17.4f, 9, 83.4f, 12.9f, 16.6f, 8.2f, 85.6f, 13.2f, 15.8f, 6.6f),       // below a long face that
        Stock(Tawny, 62, -1, 17, 12, 67, -1.4f, 17.4f, 13.6f, 72, .4f, 16.2f, 12.4f, 77, 1.6f, 13, 10.6f, 86, 3, 12, 10),       // narrows
        Stock(Dark, 82.4f, 1.8f, 9, 10.8f, 85.6f, 2, 9.6f, 11.8f, 88.2f, 3.8f, 9, 9.6f),                    // to a broad, wet nose
        Stock(Umber, 61, -3, 4, 13, 67, -4.4f, 4.6f, 15.8f, 74.6f, -.8f, 4, 12.6f, 77.4f, 1.2f, 4.2f, 9),       // wool on a broad brow
        Stock(Umber, 70, -2.6f, 4.6f, 5, 76, -.4f, 4.4f, 4.4f, 81, 3, 3.8f, .6f) with { Across = (2.6f, 0) },       // falls over it in locks;
        D(Bone, 66.4f, 3.2f, 2.5f) with { Across = (7.4f, 6) },                                         // short horns go out to both sides, and up
        Handle(Bone, -5.4f, 68.6f, 69.3f, .6f, 0, 64.8f, 69, 3.6f, 3, 63.8f, 68.8f, 4.8f, 5.8f, 64.4f, 68.2f, 4.4f) with { Across = (10.6f, 0) },
        Stock(Umber, 58.6f, 8, 10, 1.2f, 61, 6.4f, 10.8f, 2.4f, 65, 6.4f, 10, 2.4f) with { Across = (7.6f, 0) },      // over hanging ears
        T(Steel, 56, 18, 34, 9, 2),                                                                     // launcher
        T(Dark, 62, 18, 4, 9), T(Dark, 87, 17.4f, 4, 10.2f, 1),                                         // its bands
        Handle(Umber, 13, 67, 77, 11, 17, 66.4f, 79.4f, 12.4f, 22, 67.4f, 78.4f, 11.4f, 26, 69.4f, 76.6f, 9, 32, 73.4f, 74.4f, 1),     // and a beard over it,
        Handle(Umber, 15, 74, 80, 5, 20, 75, 81, 5.4f, 28.4f, 78.6f, 79.4f, .8f) with { Across = (3.4f, 0) },      // in locks too
        Handle(Umber, 14, 65, 70, 5, 20, 65, 71, 6, 29.4f, 69, 69.8f, .8f) with { Across = (3.2f, 0) },
        Handle(Dark, 26, 58, 65, 4, 30, 57.6f, 63.4f, 4.4f, 35, 56, 62.4f, 4.4f),                       // its grip
        .. Notch(29, 7.2f, 4.4f)])                                                                       // sight
    {
        Held = new(1, 33.5f, 19, 63, 26),
        Fittings =
        [
            Trigger(40, 23), Bore(98.6f, 10.7f, 2.2f), Bore(91, 22.5f, 3.6f), .. Well(Gun, 44, 16.8f, 11),
            D(Dark, 42, 13.6f, 4.2f), D(Steel, 42, 13.6f, 3.1f), B(Dark, 39, 13, 6, 1.2f, .4f),         // a round breech
            .. Slits(Dark, 3, 28.4f, 10, 1.5f, 6.4f, 2.9f),
            .. Row(3, i => B(Hollow, 20.4f + i * 2, 11.2f, .8f, 2.6f, .3f)), B(Dark, 9, 19.6f, 6, 1.8f, .6f),     // the tube's notches, the stock's catch
            D(Hollow, 73, 6.4f, 2), D(Amber, 73.2f, 6.5f, 1.5f), D(Hollow, 73.6f, 6.6f, .9f), D(Hollow, 85.8f, 5.4f, 1.4f),      // eye and nostril
            .. Wound(Tawny, bisonGrip, 20, 32), .. Pins(8, 20.4f, 15.4f, 11.4f),                        // a leather strap round the grip, the stock's screws
            L(Bone, 46.6f, 22, 52.4f, 22, 1), L(Bone, 46.6f, 25, 52.4f, 25, 1),                         // magazine's marks
            T(Bone, 68, 17.8f, 2, 9.4f), L(Steel, 60, 27, 60.6f, 30, 1.3f),                             // the launcher's mark and trigger
            B(Dark, 58.4f, 15.8f, 23, 3.6f, .4f) with { Across = (0, 4.6f) },                           // the rail that it hangs from,
            .. Row(2, i => B(Gun, 61.4f + i * 14, 15, 5.2f, 5.4f, .6f) with { Across = (0, 6.6f) }),    // and its clamps
            .. Pins(38, 17.8f),
        ],
    },

    Boar = new("Boar", 100, 34,
        Stock(Wood, 2, 13.6f, 30.4f, 4.6f, 9, 12.2f, 27, 5.2f, 17, 10.6f, 22, 5, 25, 9, 19.4f, 4.4f, 34, 8.4f, 19, 4.8f),  // stock
        Stock(Red, 1, 13.4f, 31, 5, 3.4f, 13, 30.4f, 5.4f),                                    // butt pad
        Guard(Dark, 40, 21, 4.4f, 2),                                                               // trigger guard
        Grip(Wood, boarGrip),                                                                     // grip
        Stock(Gun, 29.4f, 8.4f, 18.6f, 4.4f, 34, 7, 19, 5.2f, 51, 7, 19, 5.2f, 54.6f, 7.6f, 18.6f, 4.8f),  // receiver
        T(Steel, 54, 8, 44, 4.4f, 1),                                                           // barrel
        T(Gun, 54, 13.4f, 36, 4.6f, 1),                                                         // magazine tube
        Stock(Wood, 61.4f, 12, 20, 5, 65, 11.4f, 21, 6, 79, 11.4f, 21, 6, 82.6f, 12, 20, 5),    // pump
        B(Dark, 66, 13, 1.6f, 6), B(Dark, 70, 13, 1.6f, 6), B(Dark, 74, 13, 1.6f, 6), B(Dark, 78, 13, 1.6f, 6),  // grooves
        T(Gun, 89, 6.6f, 6, 11, 1.4f),                                                     // a snout,
        Handle(Bone, 2.4f, 97, 97.5f, .5f, 5.6f, 95.6f, 97.8f, 1.5f, 9, 93.4f, 97.2f, 2.3f, 12.6f, 90.4f, 95.6f, 3, 17, 86.4f, 92.4f, 3.3f) with { Across = (6.7f, 0) },      // and tusks,
        Handle(Gun, 14, 88.4f, 95, 4, 16.4f, 86.2f, 93.2f, 4.4f, 19, 85.4f, 90.4f, 4) with { Across = (6.4f, 0) },      // each in a socket
        B(Gun, 86.6f, 14.4f, 5, 3, .8f) with { Across = (0, 12) },
        T(Brass, 91.2f, 5.2f, 1.8f, 1.8f, .8f))                                                    // bead
    {
        Held = new(1, 31.5f, 15, 61, 17),
        Fittings =
        [
            Trigger(40, 21), Bore(98, 10.2f, 1.8f), B(Hollow, 37, 8.4f, 13, 4.6f, 2.2f), Stock(Steel, 38, 9.2f, 12, 5.8f, 46, 9.2f, 12, 5.8f),     // its bolt in a round breech
            .. Row(3, i => Can(Red, 41 + i * 4, 10.8f, 3, 5, .5f) with { Across = (3.2f, 0) }),         // spare shells, clear of his finger,
            .. Row(3, i => Can(Brass, 40.9f + i * 4, 15.6f, 3.2f, 1.6f, .3f) with { Across = (3.2f, 0) }),      // their heads,
            B(Dark, 39.8f, 12.8f, 13.6f, 1.9f, .5f) with { Across = (0, 10) },  // and the strap that holds them
            .. Wound(Umber, boarGrip, 20, 28), .. Pins(5.6f, 27.4f, 25, 15.4f),     // tape, and screws in the stock
            T(Dark, 53.6f, 7.4f, 2.4f, 10.8f),                                  // collar
        ],
    },

    Twins = new("Twins", 76, 38,
        Stock(Wood, 3.6f, 28, 35.4f, 5, 7, 22.6f, 36.8f, 6.2f, 11, 17, 36, 6.6f, 15, 12.6f, 32.6f, 6.2f, 19, 10, 26, 5.6f,
            24, 8.4f, 20.6f, 5.4f, 32, 8, 19, 5.2f),                                                // grip
        Guard(Steel, 33, 23, 4.6f, 2),                  // trigger guard
        P(Brass, 23.6f, 10, 26, 7.4f, 41, 6.6f, 42.6f, 8.4f, 42.6f, 19, 40.4f, 21.2f, 29, 21.2f, 24.6f, 17),  // action
        Stock(Wood, 41.4f, 15, 22.6f, 6.4f, 46, 15, 23.4f, 7, 56, 15, 22.6f, 6.8f, 62, 15.4f, 19.6f, 5.4f),  // fore-end
        T(Gun, 42.4f, 12.4f, 31.6f, 6, 1.4f),             // lower barrel
        T(Steel, 42.4f, 6, 31.6f, 6, 1.4f),               // upper barrel
        Stock(Dark, 19.4f, 2.6f, 4.6f, 2, 22.4f, 2.6f, 5.6f, 2.2f, 25, 4, 9.4f, 2.4f, 27.4f, 6.6f, 11, 2.2f) with { Across = (1.7f, 0) },   // hammers
        T(Dark, 70.6f, 5.4f, 3, 7.2f, 1), T(Dark, 70.6f, 11.8f, 3, 7.2f, 1))    // muzzle bands
    {
        Held = new(.72f, 24, 18, 48, 23),
        Fittings =
        [
            Trigger(32.4f, 23), Trigger(35.2f, 22.6f),                                          // two triggers
            Bore(74.6f, 9, 2.3f), Bore(74.6f, 15.4f, 2.3f), .. Pins(28, 18, 39, 18, 11, 27),
            L(Gun, 27.6f, 11, 33, 14.4f, 1), L(Gun, 33, 14.4f, 39.4f, 10.4f, 1), D(Gun, 33.4f, 11, 1.3f),  // engraving
            .. Row(4, i => L(Dark, 10.6f + i * 2.2f, 20 - i * 1.6f, 13.4f + i * 2.2f, 25 - i * 1.8f, 1)),  // chequering
            B(Gun, 46, 5.4f, 2.2f, 11, .6f) with { Across = (0, 7.6f) },                 // band round the barrels
            B(Steel, 30, 5.4f, 5, 2.4f, .8f) with { Across = (0, 2.4f) }, .. Slits(Dark, 4, 45, 18.4f, 1.2f, 3.4f, 2.7f),  // top lever
        ],
    },

    Heron = new("Heron", 108, 44,
        Stock(Sand, 2.6f, 11.4f, 27, 4.6f, 10, 10.8f, 25.4f, 5, 16, 10.6f, 23.6f, 5, 20, 10.8f, 19.8f, 4.6f, 30, 11, 18.8f, 4.6f),
        Stock(Dark, 8, 9.6f, 13, 4.8f, 11, 8.2f, 13.2f, 5.4f, 20, 8.4f, 13, 5.2f, 24, 10.2f, 13, 4.6f),     // cheek piece
        Stock(Dark, .8f, 10.4f, 28.4f, 5, 3.6f, 10.2f, 27.8f, 5.6f), B(Steel, 4, 11.6f, 1.4f, 15, .4f),       // butt pad on its screws
        Guard(Dark, 44, 23.6f, 4.6f, 1.8f),                                                                     // trigger guard
        Grip(Sand, 17, 32.6f, 41.4f, 4.2f, 23, 32.2f, 39.6f, 4.6f, 30, 30, 38, 4.8f, 32.6f, 29.2f, 37.4f, 4.6f),
        P(Dark, 48, 19, 58, 19, 58.8f, 31.4f, 49, 32.4f),                                                   // magazine
        P(Gun, 28, 12, 60, 12, 60, 20, 46, 20.6f, 30, 20),                                                  // receiver
        Stock(Steel, 27.6f, 9.6f, 15, 4.6f, 44, 9.4f, 15, 5, 60.6f, 9.6f, 15, 4.8f),                        // its upper half
        Turned(Steel, 14.6f, 59, 10.4f, 66, 10.6f, 82, 12, 98, 13.1f, 104, 13.1f),                          // a barrel like a bill
        Stock(Sand, 59, 15.8f, 21, 4.8f, 65, 15.6f, 21.4f, 5.6f, 74, 16.2f, 20.6f, 5.2f, 82, 17, 19, 3.8f), // a short fore-end below it
        T(Orange, 90, 11.6f, 3, 6, .6f),                                                                    // its mark
        Turned(Dark, 14.6f, 101, 12.2f, 102, 11.8f, 107, 12.4f),                                            // muzzle
        B(Dark, 41, 7, 3, 4), B(Dark, 54, 7, 3, 4),                                                         // mounts
        T(Dark, 36, 2.8f, 28, 4.6f, 2),                                                                     // scope
        Turned(Dark, 5.1f, 29.4f, 1.5f, 31, 1, 36, 1.1f, 39.4f, 2.8f),                                      // eyepiece
        Turned(Dark, 5.1f, 57.6f, 2.8f, 62, .9f, 68, .7f, 69, 1.3f),                                        // objective
        T(Glass, 66.4f, 2.4f, 2.8f, 5.4f, 1),                                                               // lens
        T(Glass, 28.7f, 2.4f, 1, 5.4f, .4f))                                                                // eye lens
    {
        Held = new(1.15f, 36.5f, 20, 67, 20),
        Fittings =
        [
            Trigger(44, 23.6f), Bore(107, 14.6f, 1.3f),                                     // butt pad
            .. Well(Gun, 48, 17.6f, 10),
            .. Pins(12, 11.6f, 20, 11.6f), .. Bolt(37, 11, 19, 5.8f),
            .. Row(4, i => L(Sand, 39.4f + i * 1.5f, 19.4f, 39.8f + i * 1.5f, 16.9f, .5f)), L(Sand, 38.4f, 18.9f, 45.6f, 17.4f, .5f),      // he keeps count
            P(Dark, 48, 16.2f, 58.6f, 16.2f, 58.6f, 17.4f, 48, 17.4f),                      // milled out
            L(Orange, 31, 17.8f, 34.4f, 17, 1.2f), D(Steel, 31, 17.8f, 1.5f),               // safety
            .. Rail(32, 8.7f, 28),
            T(Gun, 41, 2.4f, 2.8f, 5.4f, 1), T(Gun, 54, 2.4f, 2.8f, 5.4f, 1), Can(Dark, 46.4f, .4f, 4, 3.4f, 1), D(Dark, 48.4f, 5.1f, 1.9f),
            .. Slits(Hollow, 2, 79, 14.2f, 4.2f, 1.2f, 5.6f),                                // flutes
            P(Hollow, 60.4f, 11.4f, 66, 12, 77, 14.6f, 66, 15, 60.4f, 14),                  // a heron's dark stripe before his eye
            D(Bone, 64, 13, 2.3f), D(Amber, 64, 13, 1.9f), D(Hollow, 64.4f, 13, .9f),
            .. Slits(Gun, 3, 50.8f, 22, 1, 7.4f, 2.6f),                                     // the magazine's ribs
            .. Grooves(Dark, 4, 33.4f, 21.6f, 4.6f, 2.6f, .6f),
        ],
    },

    Osprey = new("Osprey", 124, 44,
        Stock(Olive, 2.4f, 13, 28.6f, 4.4f, 9, 12, 26.4f, 4.8f, 18, 11.6f, 22.4f, 4.8f, 27, 12.4f, 20.6f, 4.4f, 42, 13, 21.4f, 4.6f),
        Stock(Dark, 6, 11, 14.4f, 4.4f, 9, 9.4f, 14.4f, 5, 18, 9.2f, 14, 5, 22, 11, 14, 4.4f),  // cheek piece
        Stock(Orange, 1, 12.6f, 29.2f, 4.6f, 4, 12.4f, 28.6f, 5),                                 // butt pad
        Grip(Olive, 18, 24, 35, 4, 24, 22.6f, 32.2f, 4.4f, 32.2f, 19.4f, 28.6f, 4.4f),        // grip
        Guard(Dark, 37, 24, 4.4f, 2),                                                               // trigger guard
        Stock(Olive, 40, 13, 22, 5, 68, 13.2f, 21.4f, 5.2f, 79, 14.4f, 19, 4),                  // fore-end
        B(Dark, 44.6f, 20, 10, 8, 1),                                                           // magazine: a hand has room before it
        T(Gun, 38, 11, 34, 5, 1.4f),                                                            // receiver
        Stock(Dark, 81, 12.4f, 19, 5.8f, 85.4f, 12.8f, 20.4f, 5.2f, 89, 15, 23.4f, 3.8f, 90.8f, 19, 28, 1.8f),       // an osprey's hooked beak
        Stock(Bone, 64.6f, 13.4f, 22.6f, 5.8f, 69, 11.6f, 25, 8.4f, 75.6f, 11.2f, 25.2f, 9.6f, 80.8f, 11.8f, 22.8f, 8.4f, 84.4f, 13, 19.4f, 5.8f),   // on a white head
        Stock(Shell, 64.4f, 14, 18.6f, 6.6f, 69, 13.2f, 19.4f, 9.4f, 75.6f, 13.4f, 19.4f, 10.4f, 80.6f, 14, 18.4f, 9, 83.4f, 14.8f, 17.6f, 6.6f),     // with a dark stripe
        T(Orange, 90, 10.6f, 2.8f, 6.4f, .4f),                                                  // a ring before it
        T(Steel, 70, 11.4f, 42, 4.8f, 1),                                                       // barrel
        B(Gun, 110, 10, 12, 7.4f, 1.4f),                                                        // muzzle brake
        B(Dark, 113, 11, 2, 5.4f), B(Dark, 117, 11, 2, 5.4f),                                   // its ports
        B(Dark, 46, 8, 3, 4), B(Dark, 62, 8, 3, 4),                                             // mounts
        T(Dark, 40, 3, 32, 5.4f, 2),                                                            // scope
        Turned(Dark, 5.5f, 68, 3, 78, 0),                                                       // objective
        T(Dark, 36, 2, 7, 7.4f, 2),                                                             // eyepiece
        T(Glass, 76, 1, 2.8f, 9, 1),                                                            // lens
        T(Glass, 35.3f, 2.7f, 1, 6, .4f))                                                       // eye lens
    {
        Held = new(1.38f, 28.9f, 20, 57.5f, 21),
        Fittings =
        [
            Trigger(37, 24), Bore(122, 13.7f, 1.7f), .. Rail(40, 9.8f, 32),
            .. Well(Gun, 44.6f, 18, 10), .. Bolt(45, 11.6f, 20, 6),
            T(Gun, 52, 2.4f, 4.4f, 7, 1), B(Dark, 52.6f, .8f, 3.2f, 3, .5f),                        // the scope's turrets
            .. Row(2, i => T(Gun, 95 + i * 6, 10.7f, 2.6f, 6.2f, 1)), .. Slits(Gun, 3, 46.6f, 22, 1, 5, 2.6f),  // cooling rings
            .. Grooves(Dark, 3, 24.1f, 24, 5, 2.4f, .9f),
            D(Hollow, 77, 16, 2.7f), D(Amber, 77.1f, 16, 2.2f), D(Hollow, 77.7f, 16.1f, 1),       // his eye
            .. Row(3, i => L(Steel, 28.6f + i * 1.5f, 14.2f + i * .5f, 28.7f + i * 1.5f, 19.2f - i * .6f, .5f)),       // something has clawed at it
        ],
    },

    Mammoth = new("Mammoth", 112, 48, [
        T(Gun, 4, 10.4f, 24, 5.6f, .6f),                                                                // recoil damper
        L(Dark, 4, 27, 28, 18.6f, 3.2f),                                                                // strut below it
        Stock(Olive, 1.4f, 8.6f, 30.4f, 5.4f, 5, 8.2f, 29.8f, 6.2f),                                    // shoulder rest
        Guard(Dark, 42, 25, 4.6f, 2),                                                                       // trigger guard
        Grip(Dark, 19, 31.4f, 40, 4.2f, 25, 30.8f, 38.2f, 4.8f, 33.6f, 28.4f, 36.2f, 4.8f),              // grip
        P(Gun, 26, 9.6f, 29, 7, 66, 7, 66, 20, 29, 20, 26, 18),                                         // receiver
        B(Olive, 45.8f, 20, 16, 20, 2) with { Across = (0, 9) },                                        // ammunition box: a hand has room before it
        B(Dark, 48, 23, 11.6f, 2.4f), B(Dark, 48, 35, 11.6f, 2.4f),                                           // its ribs
        B(Hollow, 46.6f, 18.6f, 14.4f, 3, .6f) with { Across = (0, 9.3f) }, Belt(5, 47.4f, 10.4f, 3.4f),       // the belt rises from its mouth
        B(Olive, 45.4f, 20.8f, 16.8f, 3, .8f) with { Across = (0, 10.8f) },                             // and that has a lip
        T(Gun, 65, 10.8f, 45, 4.8f, 1),                                                                 // its barrel is in
        T(Tawny, 84, 9.2f, 17.4f, 8, 1),                                                                // a mammoth's trunk,
        Stock(Bone, 80, 16, 20, 4, 84.6f, 19.2f, 23.3f, 3.9f, 90, 21.2f, 25, 3.5f, 96, 21, 24.3f, 3, 101.6f, 18.2f, 21.1f, 2.3f,
            105.6f, 13.6f, 15.8f, 1.5f, 107.8f, 9.4f, 10.4f, .6f) with { Across = (6.2f, 0) },                                                                // his tusks,
        Stock(Tawny, 69, 3.6f, 20.4f, 9.4f, 76, 1.8f, 21.6f, 12.4f, 82, 4, 20.8f, 11.4f, 88, 8, 18.4f, 9),       // head
        Stock(Umber, 63, -1.6f, -1, .8f, 67.6f, -3.2f, 5, 8, 75, -4.4f, 6, 13, 81.4f, -.2f, 6.4f, 9.8f, 84.6f, 4.6f, 8, 4),       // under a high crown of hair,
        Handle(Tawny, 4.6f, 64, 70.6f, 2, 9, 61.2f, 71, 2.6f, 16, 60.6f, 69.4f, 2.2f, 22.4f, 65, 66.6f, .8f) with { Across = (6.9f, 0) },       // and ears
        Lock(Umber, 68.4f, 1.4f, 5, 17, 1.6f, 5.7f), Lock(Umber, 74, 18.4f, 8, 9.4f, -1, 0),
        Turned(Gun, 13.2f, 101, 10.6f, 110, 7.6f),                            // muzzle, a cone
        Stock(Gun, 42, 4, 10.6f, 6.8f, 67, 4, 10.6f, 6.8f),                                             // feed cover
        B(Gun, 45.6f, 8.2f, 20.4f, 3.6f, .5f) with { Across = (0, 10.8f) },                                    // the tray that the belt runs into
        .. Notch(32, 7.4f, 4.4f), .. Post(96, 10.6f, 5)])                                                // sights
    {
        Held = new(1.2f, 35.5f, 21, 68.5f, 20.4f),
        Fittings =
        [
            Trigger(42, 25), Bore(110, 13.2f, 1.7f), B(Hollow, 28, 16.4f, 16, 1.8f, .8f),
            P(Steel, 29, 14.4f, 31.4f, 14.4f, 34, 19.6f, 32, 20.6f, 29, 18.6f),   // the cocking hook
            P(Steel, 35, 18.6f, 44.6f, 18.4f, 43.4f, 19.3f, 36.4f, 19.4f),                                // bare where the box is hung in
            .. Loaded(5, 47.4f, 10.4f, 3.4f),
            B(Sand, 48.3f, 27, 11, 6, .6f), .. Cartridges(50.2f, 28),                                        // the box's label
            .. Grooves(Dark, 2, 32.2f, 25.4f, 4.6f, 4.4f, .8f),
            D(Hollow, 80.6f, 10.4f, 2.4f), D(Amber, 80.8f, 10.5f, 1.9f), D(Hollow, 81.4f, 10.6f, .9f), L(Hollow, 77.8f, 7.6f, 83.4f, 9, 1.2f),      // his eye
.. Staged(
            [
                Turned(Tawny, 13.2f, 84, 7.6f, 87, 8, 88, 8.9f, 89.4f, 8.3f, 91, 8.6f, 92, 9.5f, 93.4f, 8.9f, 95, 9, 96, 9.6f, 97.4f, 9, 99, 9.1f,
                    100, 9.7f, 101.4f, 9.1f),                                                               // wrinkles round his trunk
                .. Row(3, i => L(Umber, 84 - i * .4f, 12.6f + i * 1.9f, 86.4f - i * .5f, 11.8f + i * 2.2f, .5f)),       // and at its root;
                Handle(Tawny, 4.2f, 64.6f, 70.4f, 2, 7, 61.4f, 71, 3, 9.6f, 60.4f, 69, 2.6f, 12, 60.8f, 64.6f, 1) with { Across = (7.8f, 0) },       // his ears are folded,
                Stock(Umber, 67.4f, -6.4f, -5.8f, .6f, 71, -6.8f, -2, 4.6f, 76, -5, 0, 6),                  // and his hair is shaggy:
                .. Row(4, i => Lock(Umber, 71.2f + i * 2.8f, .6f + i % 2 * .8f, 4.8f, i switch { 0 => 12.6f, 1 => 7, 2 => 5.4f, _ => 4.6f },
                    .9f - i * .7f, 5.5f - i * .2f)),                                                        // over his temples,
                .. Row(3, i => Lock(Umber, 70 + i * 3.2f, -2.6f + i * .4f, 3.6f, 9 - i * 1.6f, .9f - i * .7f, 6.3f - i * .2f)),
                .. Row(3, i => Lock(Umber, 73 + i * 2.7f, 18.6f, 4.4f, 9.4f - MathF.Abs(i - 1) * 2.4f, -1, 2.2f)),       // and below his chin
            ]),
        ],
    },

    Cyclone = new("Cyclone", 106, 48, [
        B(Dark, 6, 14, 34, 20, 4),                                                      // motor
        .. Carry(11, 14.4f, 19, 8.4f),
        Grip(Dark, 31, 9, 19, 4.2f, 37, 8.2f, 17, 4.8f, 43, 6.8f, 16, 4.8f, 46, 6, 15.4f, 4.8f),  // grip
        Guard(Dark, 22, 37.6f, 3.6f, 1.8f),                                             // trigger guard
        T(Steel, 52, 13, 50, 3.6f, 1.6f),                                               // top barrel
        T(Steel, 52, 17.6f, 50, 3.6f, 1.6f, 6.4f),                                       // upper pair
        T(Steel, 52, 22.2f, 50, 3.6f, 1.6f, 6.4f),                                      // lower pair
        T(Steel, 52, 26.8f, 50, 3.6f, 1.6f),                                             // bottom barrel
        T(Dark, 64, 11, 4, 21, 1), T(Dark, 94, 11, 6, 21, 1),                           // clamps
        T(Gun, 36, 10, 18, 24, 3),                                                      // rotor
        T(Orange, 42, 10, 4, 24, 1),                                                    // its band
        B(Olive, 27, 34, 23, 13, 2),                                                    // ammunition box
        Belt(5, 24.4f, 23.4f, 4.4f), B(Dark, 23.4f, 20, 13.8f, 4.6f, 1) with { Across = (0, 13.4f) },     // and the mouth that it runs into
        .. Row(2, i => B(Gun, 23.4f + i * 12, 23.6f, 1.8f, 11, .4f) with { Across = (0, 13.4f) }),       // through a chute
        D(Steel, 14, 24, 5)])                                                            // the motor's cap
    {
        Held = new(1.1f, 14.5f, 33, 44, 44),
        Fittings =
        [
            Trigger(22, 37.6f), .. Loaded(5, 24.4f, 23.4f, 4.4f),
            .. Slits(Hollow, 4, 22.6f, 15.4f, 1.6f, 4, 3.2f), .. Pins(9, 17, 19.4f, 17),     // and the motor's vents
            B(Dark, 23.2f, 33.2f, 15, 3, .6f) with { Across = (0, 13) },                            // the box's lid, which the belt leaves by
            D(Dark, 14, 24, 3.4f), D(Steel, 14, 24, 1.4f),
            Bore(102, 14.8f, 1.2f), Bore(102, 28.6f, 1.2f),
            T(Hollow, 101, 18.2f, 1.4f, 2.4f, .6f, 6.4f), T(Hollow, 101, 22.8f, 1.4f, 2.4f, .6f, 6.4f),
            B(Sand, 32, 38, 14, 6, .6f), .. Cartridges(35.4f, 39),                                        // the box's label
            T(Dark, 49, 9.4f, 3, 25.2f, 1), T(Steel, 38, 9.8f, 1.4f, 24.4f), .. Grooves(Dark, 4, 10.4f, 34.6f, 5.5f, 2.6f, .6f),
            .. Glaring(48, 20, 1.35f, 25),                                                                // the storm looks at whom it strikes
        ],
    },

    Comet = new("Comet", 112, 44,
        Handle(Dark, 19, 50, 59, 4.2f, 25, 50, 57.6f, 4.8f, 36.6f, 47.6f, 56, 4.8f),    // foregrip
        Grip(Dark, 19, 34, 42, 4.2f, 24, 34, 41, 4.8f, 33, 31.8f, 39.2f, 4.8f),       // grip
        Turned(Gun, 14.5f, 2, 4, 4.4f, 6.2f, 7.6f, 8, 12, 9),                                                // nozzle
        T(Olive, 10, 8, 72, 13, 2),                                                     // tube
        T(Wood, 28, 7, 22, 15, 2),                                                      // heat shield
        T(Dark, 76, 7, 6, 15, 1),                                                       // collar
        Turned(Red, 14.5f, 82, 10, 92, 5, 104, 12, 109, 14.5f) with { Fired = true },   // warhead
        T(Brass, 90, 6, 3, 17, 1) with { Fired = true },                                // its band
        B(Dark, 62, 5.6f, 5, 3), T(Dark, 59, 1, 11, 5.4f, 1))                           // sight and its foot
    {
        Held = new(1.2f, 38, 21, 54.5f, 24),
        Fittings =
        [
            Guard(Dark, 45.4f, 24, 4, 1.6f), Trigger(45.4f, 24), T(Hollow, 1.4f, 6.4f, 1, 16.2f),   // the nozzle's mouth
            .. Grooves(Dark, 4, 35.5f, 22.4f, 4.4f, 2.4f, .3f), .. Grooves(Dark, 4, 51.7f, 23, 4.7f, 2.8f, .4f),
            T(Brass, 54, 7.8f, 1.6f, 13.4f), T(Brass, 72, 7.8f, 1.6f, 13.4f), T(Dark, 12, 7.4f, 2.4f, 14.2f),  // bands
            .. Row(4, i => T(Dark, 31 + i * 4.8f, 6.5f, 1.2f, 16)),                             // the shield's ribs
            B(Dark, 56.4f, 11.6f, 14.8f, 5, .6f),                                               // the plate with its name
            T(Gun, 67.4f, .6f, 3, 6.2f, 1), T(Glass, 69.8f, 1.4f, 1, 4.6f, 1), .. Pins(61.6f, 19, 78, 10, 78, 19),  // hood and lens
            .. Flying(Glaring(95.8f, 12.6f, 1, 15.4f)),                                                 // an eye
            .. Flying(Painted(12.6f, [P(Hollow, 94.4f, 17, 102, 15.2f, 99.4f, 18.2f, 95, 20.2f),               // and a grin
                .. Row(4, i => P(White, 94.8f + i * 1.7f, 17 - i * .4f, 96.5f + i * 1.7f, 16.6f - i * .4f, 95.9f + i * 1.7f, 18.6f - i * .5f))])),
            B(Amber, 15.6f, 12, 9.4f, 5, .4f),                                                  // keep clear behind it
            .. Row(3, i => P(Dark, 16.4f + i * 3, 16.6f, 18 + i * 3, 12.4f, 19.4f + i * 3, 12.4f, 17.8f + i * 3, 16.6f)),
        ],
    },

    Toad = new("Toad", 86, 44, [
        B(Dark, 10, 10, 18, 4, 1),                                                                  // buffer tube
        Stock(Dark, 1.6f, 8, 26.4f, 4.8f, 5, 7.6f, 25.6f, 5.4f, 9, 8, 19.6f, 5.2f, 15, 8.8f, 15.8f, 4.8f),  // stock
        Stock(Orange, 1.2f, 7.6f, 27, 5.2f, 3.6f, 7.4f, 26.4f, 5.8f),                               // butt pad
        Grip(Dark, 17, 27.4f, 37, 4.4f, 23, 27, 35.2f, 5, 32.8f, 25, 33.6f, 5),                  // grip
        Guard(Dark, 40, 27, 4.6f, 2),                                                                   // trigger guard
        P(Gun, 25, 9, 28, 6, 46, 6, 46, 21, 28, 21, 25, 18.4f),                                     // receiver
        T(Steel, 62, 8, 22, 12, 2),                                                                 // barrel
        T(Dark, 79, 7, 5, 14, 1),                                                                   // muzzle
        T(Dark, 35.4f, 4.4f, 3.6f, 24.2f, 1),                                                       // the plate that it turns on
        Chambers(Olive, 38, 5, 25, 23, 6),                                                          // drum
        Handle(Dark, 18, 65.6f, 74.4f, 4.2f, 24, 66.2f, 72.6f, 4.8f, 33.6f, 65.4f, 72.4f, 4.8f),    // foregrip
        D(Olive, 43, 5, 4.4f) with { Across = (6.2f, 5.4f) }, D(Amber, 43.4f, 4.8f, 3.2f) with { Across = (6.2f, 6.2f) },      // a toad's eyes
        .. Notch(30, 4.8f, 4.2f), .. Post(69, 8.4f, 6.4f)])                                          // sights
    {
        Held = new(.85f, 32, 19, 69.4f, 21),
        Fittings =
        [
            B(Hollow, 41, 4, 4.8f, 1.7f, .8f) with { Across = (6.2f, 6.8f) },                       // half shut
            Trigger(39.2f, 26.4f), D(Steel, 31.4f, 13.4f, 3.6f), D(Dark, 31.4f, 13.4f, 2), L(Dark, 31.4f, 13.4f, 34, 19, 1.8f), .. Rail(26, 4.9f, 12),
            // The muzzle is a ring; a grenade's nose stands in its dark.
            Turned(Steel, 14, 83.4f, 7.8f, 86.8f, 7.8f, 87.4f, 8.4f, 87.4f, 9.4f, 84.4f, 9.8f, 84.3f, 14),
            Turned(Hollow, 14, 84.6f, 9.5f, 87.1f, 9.45f, 87.1f, 9.7f, 84.8f, 9.95f, 84.7f, 14),
            Turned(Brass, 14, 84.6f, 11.2f, 85.6f, 11.5f, 86.4f, 12.6f, 86.8f, 14),
            T(Steel, 39.2f, 4.6f, 1.6f, 23.8f, .4f),       // the ring that turns it,
            D(Steel, 36.9f, 16.5f, 1.3f),                                                           // and its catch
            .. Grooves(Dark, 4, 28.7f, 22.6f, 5.1f, 3, .5f), .. Grooves(Gun, 3, 67.5f, 22.6f, 4, 2.6f, .2f),
        ],
    },

    Salamander = new("Salamander", 108, 50,
        Bow(Dark, 30, 9, 9.4f, 3, new(30, 9, 14, 14), 0, 90),                               // hose
        Can(Dark, 7.4f, -4, 6.8f, 23, 2), Can(Red, 3.6f, -1, 14.4f, 20, 6),                 // fuel tank and its valves: short, as an arm goes on below it
        Can(Dark, 22.4f, -4, 6.8f, 23, 2), Can(Orange, 18.6f, -1, 14.4f, 20, 6),            // pressure tank
        Can(Dark, 3, 2.6f, 15.6f, 2.4f, .6f), Can(Dark, 18, 2.6f, 15.6f, 2.4f, .6f),             // straps
        Can(Dark, 2.8f, 13, 16, 2.8f, .6f), Can(Dark, 17.8f, 13, 16, 2.8f, .6f),
        L(Dark, 29, 14.4f, 42, 14.4f, 4) with { Central = true },                           // the arm that carries them
        Grip(Dark, 17, 44, 53, 4.2f, 24, 43.8f, 51.2f, 4.8f, 32.4f, 42.2f, 50.2f, 4.8f),  // grip
        Stock(Gun, 38, 8.6f, 21.4f, 8.4f, 44, 8.4f, 21.6f, 9, 56, 9.4f, 20.6f, 8.2f, 66.6f, 11.2f, 18.6f, 6.4f),     // body, slimmer to the front
        T(Steel, 66, 12.4f, 26, 5, 1.4f),                                                   // barrel
        T(Dark, 70, 10, 3, 10), T(Dark, 76, 10, 3, 10),                                     // rings
        Stock(Shell, 80, 11, 19, 7, 84, 7.8f, 21, 11.4f, 90, 7, 22, 13.4f, 95.6f, 9, 21, 11.6f),      // a salamander's head,
        D(Shell, 87, 7.6f, 3) with { Across = (4.6f, 4) }, D(Amber, 87.4f, 7.4f, 2.2f) with { Across = (4.6f, 4.8f) },      // his eyes,
        Turned(Gun, 15, 90, 9.8f, 94, 9.4f, 98, 7.8f),                                      // and the nozzle, a mouth that opens
        T(Brass, 62, 20.6f, 32, 1.9f, .6f))                                                 // the pilot flame's pipe
    {
        Held = new(1.1f, 48.5f, 19, 76, 19),
        Fittings =
        [
            Guard(Dark, 56, 23, 4.4f, 1.8f), Trigger(56, 23), Bore(98.2f, 15, 5.6f), .. Pins(40, 18, 63.6f, 12.6f, 63.6f, 17.6f),
            D(Steel, 58.6f, 14.6f, 3.1f), D(White, 58.6f, 14.6f, 2.5f), L(Red, 58.6f, 14.6f, 60, 13.4f, .9f),     // pressure gauge
            .. Slits(Hollow, 4, 42, 12.4f, 1.4f, 5, 2.6f), .. Grooves(Dark, 5, 45.5f, 21.6f, 4.6f, 2.6f, .4f),  // cooling slits
            Can(Brass, 6.6f, -5.8f, 8.4f, 1.5f, .6f), Can(Brass, 21.6f, -5.8f, 8.4f, 1.5f, .6f),          // the valves' wheels
            Can(Steel, 9.8f, -6.8f, 2, 1.2f, .4f), Can(Steel, 24.8f, -6.8f, 2, 1.2f, .4f),             // and their nuts
            T(Dark, 96.4f, 7.6f, 1.7f, 14.8f, .4f),              // soot round its mouth
            L(Dark, 90.4f, 21.4f, 93.6f, 18.8f, 1.6f) with { Central = true },                          // the pilot flame's tip
            B(White, 21.4f, 5.6f, 8.8f, 6.8f, .8f),                                                             // its label, striped
            .. Row(3, i => P(Hollow, 22 + i * 2.6f, 11.8f, 23.4f + i * 2.6f, 11.8f, 25 + i * 2.6f, 6.2f, 23.6f + i * 2.6f, 6.2f)),
            P(White, 10.8f, 5.8f, 14, 12.2f, 7.6f, 12.2f), B(Dark, 10.3f, 8, 1.1f, 2.8f, .2f),                       // warning sign
            B(Hollow, 87.2f, 5.6f, 1, 3.6f, .4f) with { Across = (4.6f, 5.4f) },
            Blotch(Amber, 83.6f, 13.4f, 3, 2, 5.2f), Blotch(Amber, 88.2f, 17.8f, 3.4f, 1.6f, 5.5f), Blotch(Amber, 91.4f, 12.8f, 2.4f, 1.7f, 6.1f),     // and yellow blotches
        ],
    },

    Mantis = new("Mantis", 98, 48, [
        Stock(Dark, 2, 18, 34.4f, 4.4f, 8, 17.4f, 33, 5, 18, 16.8f, 28, 5, 26, 16.8f, 25.8f, 4.6f, 34, 17.6f, 25, 4.6f),  // stock
        Grip(Dark, 23, 34, 42.4f, 4.2f, 29, 33.6f, 40.6f, 4.8f, 38.8f, 31, 39, 4.8f),   // grip
        Guard(Dark, 46, 30, 4.6f, 2),                                                               // trigger guard
        L(White, 64, 1.6f, 54, 20, 1.2f), L(White, 64, 46.4f, 54, 20, 1.2f),                    // string, clear of the trigger
        Handle(Violet, .6f, 62, 64.6f, 1.8f, 5, 67, 71.4f, 3.4f, 10.6f, 71, 76.6f, 4.6f, 17, 72.4f, 79, 5.2f),           // the bow: forelegs that
        Handle(Violet, 31, 72.4f, 79, 5.2f, 37.4f, 71, 76.6f, 4.6f, 43, 67, 71.4f, 3.4f, 47.4f, 62, 64.6f, 1.8f),        // taper, and have spikes
        .. Row(3, i => Spike(72.2f - i * 1.9f - i * i * .6f, 11.4f - i * 3.6f, 1)),
        .. Row(3, i => Spike(72.2f - i * 1.9f - i * i * .6f, 36.6f + i * 3.6f, -1)),
        P(Gun, 70.6f, 15, 80, 15, 81.4f, 24, 80, 33, 70.6f, 33, 69.4f, 24),                     // the block that holds them
        B(Gun, 30, 17, 44, 8, 2),                                                               // rail
        L(Steel, 50, 16, 88, 16, 2),                                                            // bolt
        Turned(Steel, 16, 86, 12.6f, 96, 16),                                                   // its head
        P(Red, 51, 12, 61, 16, 51, 20),                                                         // its fletching
        T(Dark, 40, 5, 18, 5, 2),                                                               // scope
        B(Dark, 46, 9, 4, 6)])                                                                  // mount
    {
        Held = new(.95f, 38, 25, 60, 26),
        Fittings =
        [
            Trigger(46, 30), .. Pins(32, 23, 48, 21, 20, 22), D(Steel, 64.4f, 2.6f, 2.6f), D(Steel, 64.4f, 45.4f, 2.6f),  // cams
            D(Dark, 64.4f, 2.6f, 1.1f), D(Dark, 64.4f, 45.4f, 1.1f), D(Hollow, 76, 22, 3.3f), D(Amber, 76, 22, 2.8f), D(Hollow, 76.8f, 21.4f, 1.1f),     // his eye
            .. Pins(73.4f, 17.4f, 73.4f, 30.6f), P(Violet, 5, 20.4f, 22, 18.8f, 22, 21.6f, 5, 23.6f),  // inlay
            .. Grooves(Dark, 5, 35.3f, 27, 4.4f, 2.5f, .5f), .. Slits(Hollow, 4, 52, 20, 3, 2, 4.6f),
            T(Gun, 54.4f, 4.3f, 3.4f, 6.4f, 1), T(Glass, 57.4f, 5.1f, 1, 4.8f, .4f),
            T(Dark, 38, 4.2f, 4, 6.6f, 1), Stock(Dark, 1, 17.6f, 35, 4.8f, 3.4f, 17.4f, 34.8f, 5.2f),
        ],
    },

    Talon = new("Talon", 84, 26,
        B(Olive, 3, 9, 27, 9, 4),                                               // handle
        B(Dark, 8, 9, 2, 9), B(Dark, 13.5f, 9, 2, 9), B(Dark, 19, 9, 2, 9),     // grooves
        B(Dark, 30, 3, 4.5f, 21, 2),                                            // guard
        P(Steel, 35, 7, 68, 7, 81, 17, 66, 19.5f, 35, 19.5f),                   // blade
        P(Gun, 42, 11, 62, 11, 60, 13.4f, 42, 13.4f),                           // fuller
        D(Dark, 5, 13.5f, 1.6f)),                                               // lanyard hole

    Cleaver = new("Cleaver", 92, 44,
        L(Wood, 5, 39, 66, 15, 6.4f),                                               // haft
        L(Dark, 6, 38.6f, 22, 32.3f, 7.6f),                                         // wrapping
        P(Steel, 56, 8, 68, 3, 84, 1, 90, 14, 87, 30, 76, 24, 66, 24, 61, 22),      // blade
        P(Red, 58, 10, 67, 6, 73, 21, 64, 21)),                                     // head

    Mine = new("Mine", 60, 34,
        B(Dark, 3, 24, 54, 8, 3),                                       // base
        new(Olive, Poly(8, 25, 14, 13, 46, 13, 52, 25).Grow(2), 3),     // body
        B(Dark, 20, 7, 20, 6, 2),                                       // pressure plate
        D(Red, 30, 6, 4),                                               // lamp
        B(Brass, 11, 27, 4, 2.4f), B(Brass, 45, 27, 4, 2.4f)),          // contacts

    Helmet = new("Helmet", 58, 44,
        L(Dark, 12, 28, 22, 41, 2.4f), L(Dark, 42, 28, 26, 41, 2.4f),   // chin strap
        new(Olive, Disc(28, 25, 23).And(Box(4, 1, 52, 27, 0)), 6),      // shell
        P(Olive, 3, 25, 52, 25, 56, 31, 3, 30),                         // brim
        B(Dark, 20, 6, 18, 7, 2),                                       // plate
        P(Dark, 46, 14, 52, 15, 53, 22, 47, 22),                        // mount
        B(Sand, 8, 21, 37, 3)),                                         // band

    Vest = new("Armour vest", 50, 52,
        P(Sand, 8, 3, 17, 3, 20, 11, 30, 11, 33, 3, 42, 3, 44, 18, 47, 24, 47, 48, 3, 48, 3, 24, 6, 18),    // carrier
        B(Olive, 10, 16, 30, 11, 1.5f),                                                                     // chest plate
        B(Dark, 15, 20, 20, 2.4f),                                                                          // name tape
        B(Olive, 6, 31, 11, 14, 1.5f), B(Olive, 19.5f, 31, 11, 14, 1.5f), B(Olive, 33, 31, 11, 14, 1.5f),   // pouches
        B(Dark, 6, 34, 11, 2), B(Dark, 19.5f, 34, 11, 2), B(Dark, 33, 34, 11, 2)),                          // their flaps

    Goggles = new("Night goggles", 62, 40,
        B(Olive, 2, 5, 58, 7, 3),                                   // strap
        B(Dark, 18, 8, 26, 14, 3),                                  // bridge
        B(Dark, 7, 14, 20, 21, 4), B(Dark, 35, 14, 20, 21, 4),      // tubes
        D(new(0xD8FFD0, 0x4FD35A, 0x1B6B2C), 17, 26, 7.4f),         // left lens
        D(new(0xD8FFD0, 0x4FD35A, 0x1B6B2C), 45, 26, 7.4f)),        // right lens

    Backpack = new("Backpack", 48, 54,
        new(Dark, Box(16, 1, 16, 12, 5).Ring(2.6f)),            // loop
        B(Sand, 2, 26, 9, 20, 3), B(Sand, 37, 26, 9, 20, 3),    // side pockets
        new(Olive, Box(7, 6, 34, 46, 7), 3),                    // bag
        P(Sand, 8, 12, 40, 12, 38, 22, 10, 22),                 // flap
        B(Sand, 12, 30, 24, 18, 3),                             // front pocket
        B(Dark, 15, 20, 3, 14), B(Dark, 30, 20, 3, 14),         // straps
        B(Dark, 12, 35, 24, 2)),                                // zip

    Boots = new("Boots", 58, 46,
        P(Dark, 6, 40, 55, 40, 55, 44, 6, 44),                                          // sole
        P(Wood, 9, 3, 29, 3, 30, 20, 38, 26, 52, 29, 55, 34, 55, 40, 7, 40, 7, 25),     // upper
        P(Dark, 8, 3, 30, 3, 30, 7, 8, 7),                                              // collar
        L(White, 22, 12, 30, 11, 1.6f), L(White, 22, 17, 31, 16, 1.6f),                 // lower laces
        L(White, 24, 22, 34, 20, 1.6f), L(White, 29, 27, 39, 24, 1.6f),                 // upper laces
        P(Dark, 45, 30, 54, 32, 55, 39, 45, 39)),                                       // toe cap

    Gloves = new("Gloves", 50, 54,
        L(Sand, 13, 35, 4, 25, 7),                                              // thumb
        B(Sand, 12, 5, 7, 24, 3.4f), B(Sand, 19.4f, 2, 7, 26, 3.4f),            // fore and middle finger
        B(Sand, 26.8f, 3, 7, 25, 3.4f), B(Sand, 34.2f, 7, 6.4f, 22, 3.1f),      // ring and little finger
        B(Sand, 12, 22, 28.6f, 21, 5),                                          // back of the hand
        B(Dark, 14, 20, 24.6f, 6, 3),                                           // knuckle guard
        B(Dark, 11, 42, 30, 10, 2.5f),                                          // cuff
        B(Orange, 28, 44.6f, 10, 4.4f, 1)),                                     // tab

    Trousers = new("Trousers", 48, 56,
        P(Olive, 8, 4, 40, 4, 45, 53, 28, 53, 24, 21, 20, 53, 3, 53),   // cloth
        B(Sand, 4, 25, 10, 12, 2), B(Sand, 34, 25, 10, 12, 2),          // pockets
        B(Dark, 4.4f, 41, 15, 6, 2), B(Dark, 28.6f, 41, 15, 6, 2),      // knee pads
        B(Dark, 7.6f, 2, 32.8f, 6, 1.5f),                               // belt
        B(Brass, 20.6f, 1.6f, 7, 6.8f, 1)),                             // buckle

    Muzzle = new("Muzzle brake", 60, 26,
        B(Gun, 2, 8, 18, 10, 1),                                                        // thread
        B(Steel, 18, 5, 38, 16, 3),                                                     // body
        B(Dark, 24, 8, 4, 10, 1), B(Dark, 33, 8, 4, 10, 1), B(Dark, 42, 8, 4, 10, 1),   // ports
        B(Dark, 53, 7, 4, 12, 1)),                                                      // crown

    Barrel = new("Heavy barrel", 96, 22,
        B(Dark, 2, 4, 18, 14, 2),                               // chamber
        B(Steel, 18, 6, 66, 10, 1.5f),                          // barrel
        B(Gun, 26, 8, 46, 2, 1), B(Gun, 26, 12, 46, 2, 1),      // flutes
        B(Dark, 82, 4, 12, 14, 2)),                             // muzzle

    Sight = new("Scope", 76, 36,
        B(Dark, 24, 22, 6, 10), B(Dark, 46, 22, 6, 10),     // mounts
        B(Gun, 18, 29, 40, 4.6f, 1),                        // rail
        B(Dark, 16, 9, 46, 13, 3),                          // tube
        P(Dark, 58, 8, 72, 4, 72, 27, 58, 23),              // objective
        B(Dark, 4, 6, 15, 19, 3),                           // eyepiece
        B(Steel, 34, 3, 9, 8, 1.5f),                        // turret
        B(Glass, 70, 5.4f, 3, 20, 1.4f)),                   // lens

    Rounds = new("Rounds", 54, 46,
        P(Steel, 6, 20, 6, 12, 11, 2, 16, 12, 16, 20),      // left bullet
        B(Brass, 5.4f, 18, 11.2f, 24, 1),                   // case
        B(Brass, 4.6f, 40, 12.8f, 3.6f, 1),                 // rim
        P(Steel, 22, 20, 22, 12, 27, 2, 32, 12, 32, 20),    // middle bullet
        B(Brass, 21.4f, 18, 11.2f, 24, 1),                  // case
        B(Brass, 20.6f, 40, 12.8f, 3.6f, 1),                // rim
        P(Steel, 38, 20, 38, 12, 43, 2, 48, 12, 48, 20),    // right bullet
        B(Brass, 37.4f, 18, 11.2f, 24, 1),                  // case
        B(Brass, 36.6f, 40, 12.8f, 3.6f, 1)),               // rim

    Magazine = new("Magazine", 40, 58,
        P(Brass, 7, 8, 20, 4, 28, 5, 26, 9),                        // top round
        P(Gun, 5, 8, 27, 8, 29, 28, 37, 52, 16, 56, 7, 32),         // body
        L(Dark, 11, 14, 13, 32, 2), L(Dark, 13, 32, 21, 51, 2),     // rear groove
        L(Dark, 20, 13, 22, 30, 2), L(Dark, 22, 30, 29, 48, 2),     // front groove
        P(Dark, 14, 52, 38, 47, 39, 53, 16, 57)),                   // floor plate

    Chip = new("Cartridge", 50, 50,
        B(Dark, 6, 4, 38, 42, 4),                                                       // housing
        B(Blue, 10, 8, 30, 20, 2),                                                      // label
        B(Glass, 14, 12, 22, 3, 1), B(Glass, 14, 18, 14, 3, 1),                         // writing
        B(Brass, 10, 34, 4, 9), B(Brass, 16.5f, 34, 4, 9), B(Brass, 23, 34, 4, 9),      // left contacts
        B(Brass, 29.5f, 34, 4, 9), B(Brass, 36, 34, 4, 9)),                             // right contacts

    AmmoBox = new("Ammo box", 60, 46,
        P(Brass, 12, 15, 12, 6, 14.5f, 2, 17, 6, 17, 15),   // first round
        P(Brass, 21, 15, 21, 6, 23.5f, 2, 26, 6, 26, 15),   // second
        P(Brass, 30, 15, 30, 6, 32.5f, 2, 35, 6, 35, 15),   // third
        P(Brass, 39, 15, 39, 6, 41.5f, 2, 44, 6, 44, 15),   // fourth
        new(Olive, Box(3, 14, 54, 30, 2), 2),               // box
        B(Dark, 3, 20, 54, 2),                              // seam
        B(Brass, 18, 26, 24, 11, 1),                        // label
        B(Dark, 22, 30, 16, 2.6f),                          // writing
        B(Dark, 50, 14, 4, 12, 1));                         // latch
}
