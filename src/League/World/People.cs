/*
 * Holds the stock of names and home towns for made-up athletes, grouped by region, with a weight
 * that says how often each region should turn up. The name lists are written as blocks of text,
 * which Words splits into arrays once, when the type is first initialised. All then gathers the
 * regions, and its first entry reuses CommonFirstNames instead of a list of its own. Nothing is
 * chosen at random here; that is left to the code that reads All. Since make-world skips an
 * athletes.json that exists, edits here don't change athletes already written to it.
 */
namespace Zarn.League.World;

/// <summary>First names, last names and home towns of one region, from which athletes are made.</summary>
/// <param name="Weight">How many of the league's athletes come from here, compared with other regions.</param>
internal sealed record People(int Weight, string[] FirstNames, string[] LastNames, string[] Towns)
{
    /// <summary>First names that are common in every region, because families move.</summary>
    public static readonly string[] CommonFirstNames = Words("""
        Aaron Adrian Alden Amari Asher Avery Beckett Bennett Boone Brady Brennan Byron Caden Calvin Carter Cedric
        Clay Colby Conrad Corbin Curtis Dallas Dante Darnell Darius Davion Deacon Demarcus Desmond Devin Dominic
        Donovan Dorian Dwight Easton Eli Elijah Emmett Ezra Felix Garrett Gideon Grady Graham Hollis Hudson Ira
        Isaiah Jabari Jace Jalen Jamal Jaxon Jeremiah Joel Jonah Judson Kareem Keegan Kellen Kendall Khalil Kieran
        Lance Landon Leland Levi Lincoln Lionel Lucas Malachi Malik Marcus Marshall Micah Miles Nathaniel Nolan
        Omar Orlando Orson Owen Parker Percy Pierce Quentin Quincy Rashad Reece Reggie Roland Roman Royce Rufus
        Russell Sawyer Silas Solomon Spencer Sterling Tanner Terrence Theo Tobias Travis Trent Tristan Tucker Tyree
        Vaughn Vernon Wade Walker Warren Wendell Weston Wiley Xavier Zachary Zeke
        """);

    /// <summary>
    /// Must stay below CommonFirstNames: static fields are initialised from top to bottom, so above
    /// it the first region would get null for its first names. Weights are relative and needn't add
    /// up to 100. They now come to 110, so the first region's 44 stands for 40 percent and a weight
    /// of 1 for a little under 1 percent; a new region lowers the share of the others. Regions may
    /// overlap, as Stefan and Duluth, Minnesota do, and nothing here removes such repeats. The
    /// first region shares its array of first names with CommonFirstNames, so writing to one would
    /// alter both.
    /// </summary>
    public static readonly People[] All =
    [
        new(44, CommonFirstNames, Words("""
            Abernard Aldercott Amberly Applegarth Ashgrove Atterwood Bainwright Barrowman Beckhollow Bellamore
            Birdsong Blackmere Bluford Bramwell Briarton Brockhurst Buckhalter Burnsby Caldecott Candler Cantwell
            Carraway Cattermole Chaffin Clearwater Coldiron Copperfield Cottonham Cragmoor Crenwell Crowhurst
            Culverhouse Dashfield Dawnport Deerling Delahaye Dovecote Drumgoole Dunnaway Eastbrook Eddington
            Elderwood Fairweather Fennimore Fieldstone Foxworthy Galbraid Garlington Gatewood Gladwell Goodspeed
            Grayfield Greenhollow Gristmill Halberd Hammerlund Harkwell Hartsock Hawkridge Haythorne Hazelrigg
            Hearthstone Hickoryson Highsmithe Hopewell Huckstep Inskeep Ironwood Jessamy Kettlewell Kingfisher
            Kirkbride Lamplighter Langstaff Larkspur Leatherby Lightfall Lockridge Longacre Lovelark Mapleton
            Marchbanks Merrifield Millstone Mossgrove Nettleship Nightingale Northway Oakhollow Oldacre Overbay
            Paddock Peachtree Pennywell Pickersgill Plumridge Quickfall Ragsdell Rainwater Ravenscroft Redfern
            Ridgewell Riverbend Rockhold Rosewater Rutledge-Vance Saltmarsh Sandifer Scarbrough Silverthorn
            Smallwood Springwell Starling Stonecipher Summerhill Swiftwater Tallcott Tarwater Teakwood Thistlewood
            Thornberry Threadgill Tidewell Tollgate Truelove Turnipseed Umberger Underhill Vickery Wainscott
            Wellspring Westerfield Wheelwright Wildsmith Willowby Wintergreen Woodfork
            """),
            [
                "Tuscaloosa, Alabama", "Pine Bluff, Arkansas", "Bakersfield, California", "Compton, California",
                "Pueblo, Colorado", "Belle Glade, Florida", "Pensacola, Florida", "Valdosta, Georgia", "Macon, Georgia",
                "Peoria, Illinois", "Gary, Indiana", "Dubuque, Iowa", "Salina, Kansas", "Paducah, Kentucky",
                "Shreveport, Louisiana", "Houma, Louisiana", "Flint, Michigan", "Duluth, Minnesota", "Biloxi, Mississippi",
                "Natchez, Mississippi", "Joplin, Missouri", "Butte, Montana", "Camden, New Jersey", "Gallup, New Mexico",
                "Rocky Mount, North Carolina", "Canton, Ohio", "Massillon, Ohio", "Lawton, Oklahoma", "Medford, Oregon",
                "Aliquippa, Pennsylvania", "Altoona, Pennsylvania", "Rock Hill, South Carolina", "Chattanooga, Tennessee",
                "Odessa, Texas", "Beaumont, Texas", "Katy, Texas", "Norfolk, Virginia", "Yakima, Washington",
                "Beckley, West Virginia", "Racine, Wisconsin",
            ]),
        new(6, Words("Tavita Sefo Ioane Penitoa Lotu Fetu Malakai Semisi Viliami Tomasi Feleti Alapati Kolio Manase"), Words("""
            Afualo Fa’asoa Fuimono Leiataua Lolohea Mafile’o Manuleleua Matagiese Pouesi Saleaula Taufahema Tuimavave
            Tuilagi-Moe Vaifale Vaomua Lealaitafea Fonokalafi Havea-Lutui Ma’ilei Tofaeono
            """), ["Pago Pago, American Samoa", "Apia, Samoa", "Nuku’alofa, Tonga", "Laie, Hawaii", "West Valley City, Utah"]),
        new(8, Words("Chidi Emeka Obinna Kelechi Tunde Babajide Ikenna Uche Segun Kwame Kofi Yaw Mensah Nnamdi Femi Dayo"), Words("""
            Abiolarin Adegbuyi Akintolade Amankrah Anyabolu Asantewa Boatengson Chukwurah Ekwerike Ezeokolie Fashogbon
            Iheanyichi Kwartemaa Madubueze Nwachinemere Obiakonwa Ogbuehi-Lane Okwuosa Olatunboye Onyekaba Osei-Frimpah
            Oyedepola Quaynoo Sowande Tettehfio Ugwuanya
            """), ["Lagos, Nigeria", "Enugu, Nigeria", "Kumasi, Ghana", "Accra, Ghana", "Houston, Texas", "Bowie, Maryland"]),
        new(4, Words("Abdi Tesfaye Dawit Yonas Kiprono Baraka Juma Deng Garang Bol Samuel Moses"), Words("""
            Abebayo Achuilath Chepkemboi Gebremeskal Haileyesu Kipngosi Lomonyang Majokdit Mwakasege Nyakwaka Otienoke
            Tekleab Wanjiruhi Woldeyes
            """), ["Addis Ababa, Ethiopia", "Juba, South Sudan", "Eldoret, Kenya", "Omaha, Nebraska", "Columbus, Ohio"]),
        new(7, Words("Mateo Joaquin Rafael Ignacio Emiliano Santiago Esteban Anselmo Tomas Cruz Gael Octavio Ramiro Saul"), Words("""
            Arrechavala Barrenquilla Cantoral Carrasquedo Cienfuegos Echegoyan Espinoleta Fuentealba Galarreta Iturbizar
            Lizarragoa Malpartida Montecinos Olivarrieta Peñaranda Quintanal Risopatron Sandoquez Tierrablanca Urrutigoity
            Valdespina Villaluenga Ybarrola Zamarripas
            """), ["Monterrey, Mexico", "Guadalajara, Mexico", "El Paso, Texas", "Laredo, Texas", "Fresno, California", "Ponce, Puerto Rico"]),
        new(3, Words("Thiago Caio Otavio Murilo Renan Davi Heitor Breno"), Words("""
            Alcantarino Bittencorte Cavalheiro Drumondes Figueiral Guimarantes Lacerdao Montenegrino Queirozanti Vasconcelas
            """), ["Curitiba, Brazil", "Recife, Brazil", "Newark, New Jersey", "Fall River, Massachusetts"]),
        new(5, Words("Jean-Luc Emmanuel Fabrice Olivier Stanley Wilner Yvan Mathieu Gaspard Remy"), Words("""
            Beaulivard Bonnefleur Charlestin Desrivages Dieudonnel Estimare Fontclair Jeanbaptiste-Roy Lafleurette
            Laurencelle Montplaisant Petitfrere Saintilmond Toussaintil Valcourtois
            """), ["Port-au-Prince, Haiti", "Montreal, Quebec", "Lafayette, Louisiana", "Miramar, Florida", "Brockton, Massachusetts"]),
        new(4, Words("Andre Delroy Kemar Omari Rohan Winston Shaquan Jermaine"), Words("""
            Bogle-Hart Cumberpatch Dacosta-Reid Fennimoor Goulbourne Heslop-Grey Lindo-Marsh Pennicooke Samuda-Blake
            Tulloch-Dean Whervin Wolmer Yearwood-King
            """), ["Kingston, Jamaica", "Bridgetown, Barbados", "Port of Spain, Trinidad", "Lauderhill, Florida", "Toronto, Ontario"]),
        new(4, Words("Lars Anders Soren Eero Mikko Magnus Nils Torsten Halvard Jens"), Words("""
            Aaltovirta Bjorkedal Dahlquister Eskelundh Fjellvang Granholmen Halvorsrud Kivisaloma Lindegrenz Norrbyskog
            Rautakoski Soderbloom Tveitaker Vinterberget Ostergrenn
            """), ["Tampere, Finland", "Bergen, Norway", "Fargo, North Dakota", "Duluth, Minnesota", "Uppsala, Sweden"]),
        new(4, Words("Jonas Lukas Matthias Stefan Bram Pieter Ruben Till Moritz Cas"), Words("""
            Achterhuis Brandstettner Dijkgraafland Eichenlaub Feuerhahn Grunwaldt Hasselbrinck Kaltenbrook Lindenhofer
            Morgenrood Oberwinder Rosenthaler Steinkuhler Vandermolen Waldvogel Zwaneveldt
            """), ["Düsseldorf, Germany", "Kassel, Germany", "Utrecht, Netherlands", "Holland, Michigan", "New Ulm, Minnesota"]),
        new(4, Words("Piotr Marek Tomasz Dragan Milos Andrej Luka Bogdan Casimir Stefan"), Words("""
            Borowczak Czerwonka Dombrovich Grabowiecki Jablonicky Kovalenchuk Krajnovich Lisieckov Milosavich Niedzwiadek
            Petrunescu Radomilovich Stanislavek Szczepanor Wojtasiewicz Zielonkar
            """), ["Kraków, Poland", "Novi Sad, Serbia", "Youngstown, Ohio", "Hamtramck, Michigan", "Chicopee, Massachusetts"]),
        new(4, Words("Luca Matteo Nico Gianni Carmine Enzo Dino Salvatore"), Words("""
            Abbatemarzo Bellavigna Cacciaguerra Campodoro Fioravento Giardinelli-Rowe Lomonacchi Malaspinelli Ognissanti
            Piccolomare Quattrofonti Santangelico Tramontari Vitagliardo
            """), ["Bologna, Italy", "Staten Island, New York", "Providence, Rhode Island", "Scranton, Pennsylvania"]),
        new(3, Words("Kenji Haruto Daichi Min-jun Tae-yang Wei Jun Minh Khoa Duc"), Words("""
            Aoyanagi Hoshikawa Kuroiwa Mizushiro Natsukawa Shiraishi-Ho Baek-Lim Namgung Seonwoo Thach Luong-Parks Ouyang-Lee
            Shangguan
            """), ["Osaka, Japan", "Busan, South Korea", "Westminster, California", "Torrance, California", "Honolulu, Hawaii"]),
        new(3, Words("Arjun Vikram Rohit Kiran Harpreet Imran Bilal Sameer"), Words("""
            Bhagwanani Chakladar Gidwani Kashmiriwala Kulshreshtha Mahendraker Mukundan Sidhwani Tharakan Wadhwani
            """), ["Pune, India", "Lahore, Pakistan", "Edison, New Jersey", "Yuba City, California"]),
        new(3, Words("Karim Yusuf Tariq Samir Nadim Elias Ziad Rami"), Words("""
            Abdelhakimi Benchaouir Boutrossian El-Ghazawi Haddadine Khoury-Zand Mansourieh Nassarallah Qasimlou Tahtamouni
            Zaghloul Sarkissyan
            """), ["Dearborn, Michigan", "Beirut, Lebanon", "Rabat, Morocco", "Paterson, New Jersey", "Glendale, California"]),
        new(1, Words("Chayton Ahanu Takoda Wyatt Koda Nathan"), Words("""
            Manybeads Yellowhawk Longwalker-Tso Bitsilly Begaykai 
            """), ["Chinle, Arizona", "Pine Ridge, South Dakota", "Tahlequah, Oklahoma", "Browning, Montana"]),
        new(3, Words("Callum Rhys Declan Angus Fergus Lachlan Cormac Ewan"), Words("""
            Abergavell Carrickford Dunmorrow Glencannon Inverarity Kilbrannan Llanfaerth MacAlderney McGillacudd O’Shaughran
            Penhallick Tregowan Strathairdy
            """), ["Melbourne, Australia", "Cork, Ireland", "Swansea, Wales", "Dunedin, New Zealand", "Halifax, Nova Scotia"]),
    ];

    /// <summary>
    /// Splits at any white space, which is what a null separator means; the cast only tells the
    /// compiler which overload of Split is wanted. Line breaks, indents and a space left at the end
    /// of a line would give empty entries, so these are removed. Hyphens and apostrophes don't
    /// split: Tuilagi-Moe and Ma’ilei each stay one name. A name with a space inside would fall
    /// apart into two, which is why towns such as "Pine Bluff, Arkansas" are written as separate
    /// strings and don't pass through here. Order and repeats are kept, so a name written twice in
    /// a block would stand in the array twice.
    /// </summary>
    private static string[] Words(string text) =>
        text.Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries);
}
