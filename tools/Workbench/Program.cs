Console.WriteLine("Winding Keep");
